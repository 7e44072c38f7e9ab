import { Text, type TextProps } from 'react-native';

/** Heads a part of a page or a sheet. To browsers, a bare `role="heading"` is the page's title. */
export function Heading(props: TextProps) {
  return <Text role="heading" aria-level={2} {...props} />;
}
