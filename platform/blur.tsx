import MaskedView from '@react-native-masked-view/masked-view';
import { BlurTargetView, BlurView } from 'expo-blur';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type * as Types from './blur.types';

export const BlurSource: Types.BlurSource = BlurTargetView;

const shade = (opacity: number) => `rgba(0, 0, 0, ${opacity})`;

/** Blurs its source from Android 12 on; older phones get a translucent tint. */
export const FadingBlur: Types.FadingBlur = ({ source, tint, intensity, opacities, ...props }) => {
  const [top, second, ...rest] = opacities;
  const mask = (
    <LinearGradient
      colors={[shade(top), shade(second), ...rest.map(shade)]}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <MaskedView {...props} androidRenderingMode="hardware" maskElement={mask}>
      <BlurView
        blurTarget={source}
        blurMethod="dimezisBlurViewSdk31Plus"
        tint={tint}
        intensity={intensity}
        style={StyleSheet.absoluteFill}
      />
    </MaskedView>
  );
};
