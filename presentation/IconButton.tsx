import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { PressSurface } from './PressSurface';
import { StarCelebration } from './StarCelebration';
import { StarIcon } from './StarIcon';
import { color as colors } from './tokens/colours';
import { borderWidth, layout, radius } from './tokens/sizes';
import { usePresentation } from './usePresentation';

export type IconButtonVariant = 'sunken' | 'tint' | 'plain' | 'primary' | 'outline';

type IconButtonProps = {
  /** A star is a toggle: it is filled when `selected`, and celebrates. */
  name: IconName;
  /** What the screen reader says, in English. */
  label: string;
  onPress?: () => void;
  variant?: IconButtonVariant;
  /** The size of the glyph in points. */
  size?: number;
  color?: string;
  strokeWidth?: number;
  disabled?: boolean;
  selected?: boolean;
};

/** A round button that shows one icon. */
export function IconButton({
  name,
  label,
  onPress,
  variant = 'sunken',
  size = 22,
  color = GLYPH_COLOURS[variant],
  strokeWidth,
  disabled = false,
  selected,
}: IconButtonProps) {
  const { text, tint } = usePresentation();
  const isStar = name === 'star';

  const button = (
    <PressSurface
      role="button"
      aria-label={text(label)}
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      radius={radius.pill}
      faceStyle={[styles.box, faces[variant], disabled && styles.disabled]}
    >
      {isStar ? (
        <StarIcon
          selected={selected === true}
          color={tint(color)}
          size={size}
          strokeWidth={strokeWidth}
        />
      ) : (
        <Icon name={name} size={size} color={color} strokeWidth={strokeWidth} />
      )}
    </PressSurface>
  );

  if (!isStar) return button;
  return (
    <View style={styles.box}>
      {button}
      <StarCelebration selected={selected === true} />
    </View>
  );
}

const GLYPH_COLOURS: Record<IconButtonVariant, string> = {
  sunken: colors.textPrimary,
  tint: colors.textPrimary,
  plain: colors.textSecondary,
  primary: colors.onPrimary,
  outline: colors.textPrimary,
};

const faces = StyleSheet.create({
  sunken: { backgroundColor: colors.surfaceSunken },
  tint: { backgroundColor: colors.primarySubtle },
  plain: {},
  primary: { backgroundColor: colors.primary },
  outline: {
    borderWidth: borderWidth.default,
    borderColor: colors.borderDefault,
    backgroundColor: colors.surfaceCard,
  },
});

const styles = StyleSheet.create({
  box: {
    width: layout.touchTarget,
    height: layout.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.5 },
});
