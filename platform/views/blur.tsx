import MaskedView from '@react-native-masked-view/masked-view';
import { BlurTargetView, BlurView } from 'expo-blur';
import { Platform, StyleSheet, View } from 'react-native';
import { LinearGradient } from '@/platform/views/linearGradient';
import type * as Types from './blur.types';

export const BlurSource: Types.BlurSource = BlurTargetView;

const shade = (opacity: number) => `rgba(0, 0, 0, ${opacity})`;

/** Phones before Android 12 draw the tint alone: the densest, or texts would show through. */
const OPAQUE_TINT = {
  light: 'systemChromeMaterialLight',
  dark: 'systemThickMaterialDark',
} as const;
const canBlur = Number(Platform.Version) >= 31;

export const FadingBlur: Types.FadingBlur = ({ source, tint, intensity, opacities, ...props }) => {
  const [top, second, ...rest] = opacities;
  const mask = (
    <LinearGradient
      colors={[shade(top), shade(second), ...rest.map(shade)]}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    // A masked view takes all touches, whatever its `pointerEvents`: only plain views heed them.
    <View {...props}>
      <MaskedView
        androidRenderingMode="hardware"
        maskElement={mask}
        style={StyleSheet.absoluteFill}
      >
        <BlurView
          blurTarget={source}
          blurMethod="dimezisBlurViewSdk31Plus"
          tint={canBlur ? tint : OPAQUE_TINT[tint]}
          intensity={canBlur ? intensity : 100}
          style={StyleSheet.absoluteFill}
        />
      </MaskedView>
    </View>
  );
};
