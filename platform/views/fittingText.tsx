import { Text } from 'react-native';
import type * as Types from './fittingText.types';

/** A line of text that shrinks to its room. */
export const FittingText: Types.FittingText = ({ leastScale, ...props }) => (
  <Text {...props} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={leastScale} />
);
