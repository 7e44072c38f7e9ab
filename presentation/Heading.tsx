import { Text, type TextProps } from 'react-native';
import { unbroken } from './unbroken';

type HeadingProps = TextProps & { children: string };

/** Heads a part of a page or a sheet. To browsers, level 1 is the page's title. */
export function Heading({ children, ...text }: HeadingProps) {
  return (
    <Text role="heading" aria-level={2} aria-label={children} {...text}>
      {unbroken(children)}
    </Text>
  );
}
