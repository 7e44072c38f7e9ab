import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { layout, radius } from '../tokens/sizes';
import { usePresentation } from '../usePresentation';
import { type ChoiceProps, ChoiceSurface } from './ChoiceSurface';

type ChoiceTileProps = ChoiceProps & {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  tileRadius?: number;
  /** The accessibility label is the teacher's own and stays as it is. */
  nativeLabel?: boolean;
};

/** Any small content to choose, such as a weekday. */
export function ChoiceTile({
  contentStyle,
  tileRadius = radius.lg,
  accessibilityLabel,
  nativeLabel = false,
  ...choice
}: ChoiceTileProps) {
  const { text } = usePresentation();
  return (
    <ChoiceSurface
      {...choice}
      spokenLabel={nativeLabel ? accessibilityLabel : text(accessibilityLabel)}
      radius={tileRadius}
      faceStyle={[styles.face, contentStyle]}
    />
  );
}

const styles = StyleSheet.create({
  face: { alignItems: 'center', justifyContent: 'center', minHeight: layout.touchTarget },
});
