/*
 * Draws the small capital heading of a section, alone or with a link after it. `SectionHeader`
 * builds its line on `SectionLabel`, handing down the tone and a style that makes the label take
 * up the free width. Nothing here translates, so callers pass finished texts.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { PressSurface } from '@/presentation/PressSurface';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

type SectionTone = 'brand' | 'tertiary';

type SectionLabelProps = {
  /** Already translated. */
  children: string;
  /**
   * Only 'brand' changes the colour; otherwise the label keeps `textSecondary`.
   */
  tone?: SectionTone;
  style?: StyleProp<TextStyle>;
};

/** The small heading of a section, in capitals. */
export function SectionLabel({ children, tone = 'tertiary', style }: SectionLabelProps) {
  const { paint } = usePresentation();
  // The caller's `style` comes last and so overrides both the base look and the tone.
  return (
    <Heading style={paint([styles.label, tone === 'brand' && styles.brand, style])}>
      {children}
    </Heading>
  );
}

type SectionHeaderProps = {
  /** Translated, as the action's label. */
  label: string;
  /**
   * Passed on even when undefined, in which case `SectionLabel` falls back to its own default,
   * 'tertiary'.
   */
  tone?: SectionTone;
  /**
   * The link appears only when `onAction` is given too.
   */
  actionLabel?: string;
  onAction?: () => void;
};

/** A `SectionLabel` with a link at the end of its line. */
export function SectionHeader({ label, tone, actionLabel, onAction }: SectionHeaderProps) {
  const { paint } = usePresentation();
  return (
    <View style={styles.row}>
      <SectionLabel tone={tone} style={styles.grow}>
        {label}
      </SectionLabel>
      {actionLabel && onAction && (
        <PressSurface
          role="link"
          aria-label={actionLabel}
          onPress={onAction}
          radius={radius.md}
          hitSlop={space[2]}
          containerStyle={styles.reach}
          faceStyle={styles.action}
        >
          <Text style={paint(styles.actionLabel)}>{actionLabel}</Text>
        </PressSurface>
      )}
    </View>
  );
}

/**
 * Capitals come from the style, so the string itself keeps its case. `grow` pushes the link to the
 * end of the line, and baseline alignment lets the two type sizes, `xs` and `sm`, stand on one
 * line of writing.
 */
const styles = StyleSheet.create({
  label: {
    ...typeface('sansMedium', 'xs', 'normal'),
    letterSpacing: fontSize.xs * tracking.widest,
    textTransform: 'uppercase',
    color: color.textSecondary,
  },
  brand: { color: color.textBrand },
  row: { flexDirection: 'row', alignItems: 'baseline', gap: space[3] },
  grow: { flex: 1 },
  // The press area is larger than the text, which stands where it would without it.
  reach: { marginHorizontal: -space[2], marginVertical: -space[1] },
  action: { paddingHorizontal: space[2], paddingVertical: space[1] },
  actionLabel: { ...typeface('sansBold', 'sm', 'normal'), color: color.textLink },
});
