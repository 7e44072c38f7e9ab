import { Text } from 'react-native';
import { links } from '../links';
import type * as Types from './pageLink.types';

export const PageLink: Types.PageLink = ({ url, children, style }) => (
  <Text
    role="link"
    style={style}
    // A phone that can't show pages has nothing else to offer.
    onPress={() => void links.open(url).catch(() => {})}
  >
    {children}
  </Text>
);
