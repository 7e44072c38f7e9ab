import { Text } from 'react-native';
import type * as Types from './fittingText.types';
import { useFontScale } from './fontScale';

export const FittingText: Types.FittingText = ({ smallest, ...text }) => (
  <Text
    {...text}
    numberOfLines={1}
    adjustsFontSizeToFit
    minimumFontScale={smallest / Math.max(1, useFontScale())}
  />
);
