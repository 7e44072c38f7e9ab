import { View, type ViewStyle } from 'react-native';
import type * as Types from './fadeMask.types';

export const FadeMask: Types.FadeMask = ({ opacities, style, ...props }) => {
  const stops = opacities.map((opacity) => `rgba(0, 0, 0, ${opacity})`).join(', ');
  const mask = { maskImage: `linear-gradient(to bottom, ${stops})` } as ViewStyle;
  return <View {...props} style={[style, mask]} />;
};
