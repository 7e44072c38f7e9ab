import { StyleSheet, Text, View } from 'react-native';
import { color, palette } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

/** How a class stands on a day. The label is in English. */
export type ClassDayStatus = { label: string; tone: keyof typeof faces };

export function StatusChip({ status: { label, tone } }: { status: ClassDayStatus }) {
  const { paint, text } = usePresentation();
  return (
    <View style={paint([styles.chip, faces[tone]])}>
      <Text numberOfLines={1} style={paint([styles.label, labels[tone]])}>
        {text(label)}
      </Text>
    </View>
  );
}

const faces = StyleSheet.create({
  done: { backgroundColor: color.successBg },
  due: { backgroundColor: color.warningBg },
  idle: { backgroundColor: color.surfaceSunken },
  live: { backgroundColor: color.primary },
  ahead: { backgroundColor: color.infoBg },
  setup: { backgroundColor: palette.cyan[100] },
});

const labels = StyleSheet.create({
  done: { color: color.successText },
  due: { color: color.warningText },
  idle: { color: color.textSecondary },
  live: { color: color.onPrimary },
  ahead: { color: color.infoText },
  setup: { color: color.textBrand },
});

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    marginTop: space[1],
    paddingHorizontal: space[2.5],
    paddingVertical: space[0.5],
    borderRadius: radius.pill,
  },
  label: typeface('sansSemibold', 'xs', 'normal'),
});
