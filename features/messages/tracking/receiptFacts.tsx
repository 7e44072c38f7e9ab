import { StyleSheet, Text, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

/** Labels are in English; values arrive ready to show. */
type FactProps = { label: string; value: string };

/** A fact of a receipt. On one line with its label it is a figure, else a text to copy. */
export function ReceiptFact({ label, value, inline = false }: FactProps & { inline?: boolean }) {
  const { paint, text } = usePresentation();
  return (
    <View style={inline ? styles.inline : styles.stacked}>
      <Text style={paint(homeType.meta)}>{text(label)}</Text>
      <Text selectable={!inline} style={paint([homeType.picker, inline && styles.figure])}>
        {value}
      </Text>
    </View>
  );
}

type TimelineFactProps = FactProps & {
  /** A line leads down to the next fact. */
  connected?: boolean;
  success?: boolean;
};

/** A moment in the life of a message. */
export function TimelineFact({
  label,
  value,
  connected = false,
  success = false,
}: TimelineFactProps) {
  const { paint, text, tint } = usePresentation();
  return (
    <View style={styles.moment}>
      <View aria-hidden style={styles.track}>
        <View
          style={[
            styles.dot,
            { backgroundColor: tint(success ? color.successText : color.textTertiary) },
          ]}
        />
        {connected && <View style={paint(styles.line)} />}
      </View>
      <View style={[styles.stacked, connected && styles.apart]}>
        <Text style={paint(homeType.meta)}>{text(label)}</Text>
        <Text style={paint(homeType.picker)}>{value}</Text>
      </View>
    </View>
  );
}

const DOT = space[3];

const styles = StyleSheet.create({
  stacked: { flexShrink: 1, gap: space[0.5] },
  inline: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space[3],
    rowGap: space[0.5],
  },
  figure: { fontVariant: ['tabular-nums'] },
  moment: { flexDirection: 'row', gap: space[3] },
  track: { width: DOT, alignItems: 'center', paddingTop: space[1] },
  dot: {
    width: DOT,
    height: DOT,
    borderRadius: radius.pill,
  },
  line: { flex: 1, width: borderWidth.default, backgroundColor: color.borderStrong },
  apart: { paddingBottom: space[4] },
});
