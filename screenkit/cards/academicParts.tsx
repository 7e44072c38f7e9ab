import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FittingText } from '@/platform/views/fittingText';
import { cardShadow } from '@/presentation/cardParts';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

/** The card of the grade and report screens. */
export function AcademicPanel({ children }: { children: ReactNode }) {
  const { paint } = usePresentation();
  return <View style={paint([styles.panel, cardShadow])}>{children}</View>;
}

type AcademicHeadingProps = {
  /** An English text to translate, as the detail. */
  title: string;
  /** The title is the teacher's own and stays as it is. */
  nativeTitle?: boolean;
  detail?: string;
  /** Stands at the end of the line. */
  action?: ReactNode;
};

export function AcademicHeading({
  title,
  nativeTitle = false,
  detail,
  action,
}: AcademicHeadingProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.heading}>
      <View style={styles.titles}>
        <Heading style={paint(homeType.section)}>{nativeTitle ? title : text(title)}</Heading>
        {detail ? <Text style={paint(homeType.body)}>{text(detail)}</Text> : null}
      </View>
      {action}
    </View>
  );
}

type AcademicMetricProps = {
  /** Shown as it is, without a translation. */
  value: string;
  /** An English text to translate, as the detail. */
  label: string;
  detail?: string;
};

/** A figure and what it means. Figures side by side share their row. */
export function AcademicMetric({ value, label, detail }: AcademicMetricProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.metric}>
      <FittingText leastScale={0.8} style={paint(styles.value)}>
        {value}
      </FittingText>
      <Text style={paint(styles.label)}>{text(label)}</Text>
      {detail ? <Text style={paint(styles.detail)}>{text(detail)}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    gap: space[4],
    padding: space[5],
    borderRadius: radius.xl,
    backgroundColor: color.surfaceCard,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  titles: { flex: 1, minWidth: 0, gap: space[0.5] },
  metric: { flex: 1, minWidth: 0, gap: space[0.5] },
  value: {
    ...typeface('sansBold', 'xl', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  label: { ...typeface('sansSemibold', 'xs', 'normal'), color: color.textSecondary },
  detail: { ...typeface('sansRegular', 'xs', 'normal'), color: color.textSecondary },
});
