import { StyleSheet, Text, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { CHIP_TONE, type ChipTone } from './chipTone';

/** Says what kind of news an entry is. The label is in English. */
export function EntryChip({ tone, label }: { tone: ChipTone; label: string }) {
  const { paint, text } = usePresentation();
  const { bg, fg } = CHIP_TONE[tone];
  return (
    <View style={paint([styles.chip, { backgroundColor: bg }])}>
      <Text style={paint([homeType.bodyStrong, { color: fg }])}>{text(label)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexShrink: 1,
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.md,
  },
});
