import { StyleSheet, Text, View } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBand } from '../labels/gradeBands';

export type TagTone = 'quiet' | 'success' | 'warning' | 'danger' | 'info' | 'brand';

export const BAND_TONES: Record<GradeBand['key'], TagTone> = {
  outstanding: 'success',
  very: 'info',
  satisfactory: 'brand',
  fair: 'warning',
  below: 'danger',
};

/** How far something is, in a word. In English. */
export function Tag({ label, tone }: { label: string; tone: TagTone }) {
  const { paint, text } = usePresentation();
  const { background, ink } = TONES[tone];
  return (
    <View style={paint([styles.pill, { backgroundColor: background }])}>
      <Text style={paint([styles.label, { color: ink }])}>{text(label)}</Text>
    </View>
  );
}

export const TONES: Record<TagTone, { background: string; ink: string }> = {
  quiet: { background: color.surfaceSunken, ink: color.textSecondary },
  success: { background: color.successBg, ink: color.successText },
  warning: { background: color.warningBg, ink: color.warningText },
  danger: { background: color.dangerBg, ink: color.dangerText },
  info: { background: color.infoBg, ink: color.infoText },
  brand: { background: color.primarySubtle, ink: color.textBrand },
};

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.md,
  },
  label: typeface('sansSemibold', 'xs', 'normal'),
});
