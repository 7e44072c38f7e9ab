import { StyleSheet, Text, View } from 'react-native';
import { tones } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { GradeBand } from './gradeBands';

export type TagTone = keyof typeof tones;

export const BAND_TONES: Record<GradeBand['key'], TagTone> = {
  outstanding: 'success',
  very: 'info',
  satisfactory: 'brand',
  fair: 'warning',
  below: 'danger',
};

/** Says in an English word how far something is. */
export function Tag({ label, tone }: { label: string; tone: TagTone }) {
  const { paint, text } = usePresentation();
  const { text: ink, bg } = tones[tone];
  return (
    <View style={paint([styles.pill, { backgroundColor: bg }])}>
      <Text style={paint([styles.label, { color: ink }])}>{text(label)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.md,
  },
  label: typeface('sansSemibold', 'xs', 'normal'),
});
