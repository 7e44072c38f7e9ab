import type { RefObject } from 'react';
import { type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { FadingBlur } from '@/platform/views/blur';
import { useAppAppearance } from '../appearance';
import { blurIntensity } from '../tokens/sizes';

type BottomBlurBackdropProps = {
  /** The `BlurSource` whose drawing shows through. */
  target: RefObject<View | null>;
  height: number;
  style?: StyleProp<ViewStyle>;
  /** Where the blur is full. */
  edge?: 'bottom' | 'top';
};

/** A strip that blurs what scrolls under a footer or a header, fading out towards the content. */
export function BottomBlurBackdrop({
  target,
  height,
  style,
  edge = 'bottom',
}: BottomBlurBackdropProps) {
  const { scheme } = useAppAppearance();
  return (
    <FadingBlur
      aria-hidden
      source={target}
      tint={scheme}
      intensity={blurIntensity.medium}
      opacities={edge === 'bottom' ? [0, 1, 1] : [1, 1, 0]}
      style={[styles.strip, { height }, style]}
    />
  );
}

const styles = StyleSheet.create({
  strip: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
