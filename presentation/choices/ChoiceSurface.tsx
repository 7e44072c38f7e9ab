import type { ReactNode } from 'react';
import { Keyboard, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PressSurface } from '../PressSurface';
import { color } from '../tokens/colours';
import { borderWidth } from '../tokens/sizes';

export type ChoiceProps = {
  selected: boolean;
  onPress: () => void;
  disabled?: boolean;
  /** Stands in for the visible text. In English, unless `nativeLabel`. */
  accessibilityLabel?: string;
  /** Shown as it is, without a translation. */
  accessibilityHint?: string;
  role?: 'radio' | 'checkbox' | 'button';
};

type ChoiceSurfaceProps = Omit<ChoiceProps, 'accessibilityLabel'> & {
  /** The label as the screen reader says it. */
  spokenLabel?: string;
  radius: number;
  style?: StyleProp<ViewStyle>;
  faceStyle: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** What the selectable chips, tiles and cards have in common. */
export function ChoiceSurface({
  selected,
  onPress,
  disabled = false,
  role = 'radio',
  spokenLabel,
  style,
  faceStyle,
  ...surface
}: ChoiceSurfaceProps) {
  return (
    <PressSurface
      {...surface}
      role={role}
      aria-label={spokenLabel}
      aria-checked={role === 'button' ? undefined : selected}
      aria-selected={role === 'button' ? selected : undefined}
      disabled={disabled}
      onPress={() => {
        Keyboard.dismiss();
        onPress();
      }}
      containerStyle={[style, disabled && styles.disabled]}
      faceStyle={[styles.face, selected && styles.selected, faceStyle]}
    />
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  face: {
    borderWidth: borderWidth.strong,
    borderColor: color.borderDefault,
    backgroundColor: color.surfaceCard,
  },
  selected: { borderColor: color.primary, backgroundColor: color.surfacePrimaryTint },
});
