import { StyleSheet, Text, View } from 'react-native';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { asPercent } from './asPercent';

type ProgressBarProps = {
  /** How much is done, from 0 to 100. */
  percent: number;
  fillColor?: string;
  height?: number;
  /** An English text, translated when it is drawn. */
  accessibilityLabel: string;
  /** What the screen reader is told in place of the percent. */
  counted?: { done: number; all: number };
};

export function ProgressBar({
  percent,
  fillColor = color.primary,
  height = space[2],
  accessibilityLabel,
  counted,
}: ProgressBarProps) {
  const { paint, text } = usePresentation();
  const share = asPercent(percent);
  return (
    <Figure
      role="progressbar"
      label={text(accessibilityLabel)}
      aria-valuemin={0}
      aria-valuemax={counted?.all ?? 100}
      aria-valuenow={counted?.done ?? Math.round(share)}
      style={[paint(styles.groove), { height }]}
    >
      <View
        style={[paint([styles.fill, { backgroundColor: fillColor }]), { width: `${share}%` }]}
      />
    </Figure>
  );
}

type LabelledProgressProps = {
  /** An English text, translated when it is drawn. */
  label: string;
  /** Shown as it is, without a translation. */
  value: string;
  percent: number;
  fillColor?: string;
};

/** A progress bar under a line that says what it measures. */
export function LabelledProgress({ label, value, percent, fillColor }: LabelledProgressProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.labelled}>
      <View style={styles.line}>
        <Text style={paint([homeType.bodyStrong, styles.label])}>{text(label)}</Text>
        <Text style={paint(styles.value)}>{value}</Text>
      </View>
      <ProgressBar
        percent={percent}
        fillColor={fillColor}
        accessibilityLabel={`${text(label)}: ${value}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  groove: { overflow: 'hidden', borderRadius: radius.pill, backgroundColor: color.surfaceSunken },
  fill: { height: '100%', borderRadius: radius.pill },
  labelled: { gap: space[1.5] },
  line: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: space[3],
  },
  label: { flexShrink: 1, color: color.textPrimary },
  value: {
    ...typeface('sansBold', 'sm', 'normal'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
});
