import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { PressSurface, type PressSurfaceProps } from './PressSurface';
import { color, palette } from './tokens/colours';
import { borderWidth, layout, radius, space } from './tokens/sizes';
import { typeface } from './tokens/type';
import { unbroken } from './unbroken';
import { usePresentation } from './usePresentation';

export type ButtonVariant =
  | 'primary'
  | 'secondary'
  | 'neutral'
  | 'tinted'
  | 'danger'
  | 'danger-tinted'
  | 'danger-solid'
  | 'ink';

export type ButtonProps = Omit<PressSurfaceProps, 'children' | 'radius' | 'faceStyle'> & {
  /** The English text of the button. It is also what the screen reader says. */
  label: string;
  /** Said after the label where several buttons have the same: whose or which one. As it is shown. */
  about?: string;
  variant?: ButtonVariant;
  size?: 'lg' | 'md';
  /** Shows a spinner and takes no presses. */
  loading?: boolean;
  icon?: IconName;
  weight?: 'regular' | 'semibold';
};

/** The full-width button of forms and sheets. */
export function Button({
  label,
  about,
  variant = 'primary',
  size = 'lg',
  loading = false,
  disabled = false,
  icon,
  weight: givenWeight,
  ...surface
}: ButtonProps) {
  const { text, tint } = usePresentation();
  const looksDisabled = disabled && !loading;
  // White on the brand's cyan and on red stays white in the dark.
  const keepsWhite = (variant === 'primary' || variant === 'danger-solid') && !looksDisabled;
  const lightContent = looksDisabled ? color.textSecondary : CONTENT_COLOURS[variant];
  const content = keepsWhite ? lightContent : tint(lightContent);
  const isLarge = size === 'lg';
  const weight = givenWeight ?? (variant === 'ink' ? 'semibold' : 'regular');

  return (
    <PressSurface
      role="button"
      aria-label={about ? `${text(label)}, ${about}` : text(label)}
      aria-busy={loading}
      estimatedHeight={isLarge ? layout.inputHeight : layout.touchTarget}
      tone={variant === 'ink' || variant === 'danger-solid' ? 'light' : 'ink'}
      {...surface}
      disabled={disabled || loading}
      radius={radius.pill}
      faceStyle={[
        styles.face,
        isLarge ? styles.large : styles.medium,
        looksDisabled ? styles.disabled : faces[variant],
      ]}
    >
      {/* Out of sight the label keeps the button's size. */}
      <View aria-hidden={loading} style={[styles.content, loading && styles.unseen]}>
        {icon && <Icon name={icon} size="lg" color={content} preserveColors />}
        <Text
          style={[
            styles.label,
            typeface(
              weight === 'semibold' ? 'displaySemibold' : 'displayRegular',
              isLarge ? 'base' : 'sm',
              'display',
            ),
            { color: content },
          ]}
        >
          {unbroken(text(label))}
        </Text>
      </View>
      {loading && (
        <ActivityIndicator color={content} aria-label={text('Working')} style={styles.spinner} />
      )}
    </PressSurface>
  );
}

/** The colour of a button's label, icon and spinner. */
const CONTENT_COLOURS: Record<ButtonVariant, string> = {
  primary: color.onPrimaryButton,
  secondary: color.textPrimary,
  neutral: color.textPrimary,
  tinted: color.textBrand,
  danger: color.dangerText,
  'danger-tinted': color.dangerText,
  'danger-solid': color.textInverse,
  ink: color.textInverse,
};

const faces = StyleSheet.create<Record<ButtonVariant, object>>({
  primary: { backgroundColor: color.primary },
  secondary: { backgroundColor: color.surfaceSecondaryButton },
  neutral: { backgroundColor: color.surfacePage },
  tinted: { backgroundColor: color.primarySubtle },
  danger: {
    backgroundColor: color.dangerBg,
    borderWidth: borderWidth.default,
    borderColor: color.dangerBorder,
  },
  'danger-tinted': { backgroundColor: color.dangerBg },
  'danger-solid': { backgroundColor: color.dangerFill },
  ink: { backgroundColor: palette.ink[900] },
});

const styles = StyleSheet.create({
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space[5],
  },
  disabled: { backgroundColor: color.surfaceSunken },
  large: { minHeight: layout.inputHeight, paddingVertical: space[4] },
  medium: { minHeight: layout.touchTarget, paddingVertical: space[3] },
  content: { flexDirection: 'row', alignItems: 'center', gap: space[2], flexShrink: 1 },
  unseen: { opacity: 0 },
  spinner: { position: 'absolute' },
  label: {
    flexShrink: 1,
    textAlign: 'center',
    textAlignVertical: 'center',
    includeFontPadding: false,
  },
});
