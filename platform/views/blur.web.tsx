import { BlurView } from 'expo-blur';
import { View, type ViewStyle } from 'react-native';
import type * as Types from './blur.types';

export const BlurSource: Types.BlurSource = View;

/** Browsers blur whatever lies behind the view, unless the mask sits on a view around it. */
export const FadingBlur: Types.FadingBlur = ({ source: _, opacities, style, ...props }) => {
  const stops = opacities.map((opacity) => `rgba(0, 0, 0, ${opacity})`).join(', ');
  const mask = { maskImage: `linear-gradient(to bottom, ${stops})` } as ViewStyle;
  return <BlurView {...props} style={[style, mask]} />;
};
