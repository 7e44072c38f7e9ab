import { StyleSheet, Text } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { PressSurface } from '@/presentation/PressSurface';
import { TurningIcon } from '@/presentation/TurningIcon';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

type ListPickerProps = {
  /** What the screen reader calls it, in English. */
  label: string;
  /** Shown as it is, without a translation. */
  value: string;
  expanded?: boolean;
  onPress?: () => void;
  /** Takes the width that is left. */
  stretch?: boolean;
  /** How many lines a long choice may take before it is cut. */
  lines?: number;
  disabled?: boolean;
};

/** The pill above a list that shows a choice and opens its sheet. */
export function ListPicker({
  label,
  value,
  expanded = false,
  onPress,
  stretch = false,
  lines = 1,
  disabled = false,
}: ListPickerProps) {
  const { paint, text } = usePresentation();
  const style = [paint(styles.value), stretch && styles.stretch];
  return (
    <PressSurface
      role="button"
      aria-label={text(label)}
      aria-valuetext={value}
      aria-expanded={disabled ? undefined : expanded}
      disabled={disabled}
      onPress={onPress}
      radius={radius.pill}
      containerStyle={stretch ? styles.stretch : styles.shrink}
      faceStyle={[listPill, lines > 1 && styles.growing]}
    >
      {lines === 1 ? (
        <FittingText leastScale={0.7} style={style}>
          {value}
        </FittingText>
      ) : (
        <Text numberOfLines={lines} style={style}>
          {value}
        </Text>
      )}
      {!disabled && <TurningIcon name="select" turned={expanded} color={color.textSecondary} />}
    </PressSurface>
  );
}

/** What a list's picker and the button in its place look like. */
export const listPill = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: space[2],
  height: layout.touchTarget,
  paddingHorizontal: space[4],
  borderWidth: borderWidth.default,
  borderRadius: radius.pill,
  borderColor: color.borderDefault,
  backgroundColor: color.surfaceCard,
} as const;

const styles = StyleSheet.create({
  stretch: { flex: 1 },
  shrink: { flexShrink: 1 },
  growing: { height: 'auto', minHeight: layout.touchTarget, paddingVertical: space[2] },
  value: {
    ...typeface('sansRegular', 'base', 'snug'),
    flexShrink: 1,
    color: color.textPrimary,
  },
});
