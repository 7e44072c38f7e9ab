import { BlurTargetView, BlurView } from 'expo-blur';
import type * as Types from './blur.types';

export const BlurSource: Types.BlurSource = BlurTargetView;

/** Blurs its source from Android 12 on; older phones get a translucent tint. */
export const Blur: Types.Blur = ({ source, ...props }) => (
  <BlurView {...props} blurTarget={source} blurMethod="dimezisBlurViewSdk31Plus" />
);
