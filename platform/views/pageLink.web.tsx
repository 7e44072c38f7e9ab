import type { ComponentType } from 'react';
import { Text, type TextProps } from 'react-native';
import type * as Types from './pageLink.types';

/** What the browser's own Text knows beyond the phone's. */
type AnchorProps = TextProps & { href: string; hrefAttrs: { target: string; rel: string } };

const Anchor = Text as unknown as ComponentType<AnchorProps>;

export const PageLink: Types.PageLink = ({ url, children, style }) => (
  <Anchor href={url} hrefAttrs={{ target: 'blank', rel: 'noreferrer' }} style={style}>
    {children}
  </Anchor>
);
