import { StyleSheet, Text, View } from 'react-native';
import {
  GRADE_COMPONENT_SHORT,
  GRADE_COMPONENTS,
  type GradeComponent,
} from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { FittingText } from '@/platform/views/fittingText';
import { color, palette } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';

/** Percent of each component; none where no weight is set. */
export type WeightSplit = Partial<Record<GradeComponent, number | null>>;

type SplitBarProps = { split: WeightSplit; system?: GradingSystem };

/** What the three components of a period grade weigh. */
export function SplitBar({ split, system = 'quarters' }: SplitBarProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.block}>
      <View aria-hidden style={paint(styles.bar)}>
        {GRADE_COMPONENTS.map((component) => {
          const weight = split[component] ?? 0;
          return (
            weight > 0 && (
              <View
                key={component}
                style={[fills[component], { flexBasis: 0, flexGrow: weight }]}
              />
            )
          );
        })}
      </View>
      <View style={styles.legend}>
        {GRADE_COMPONENTS.map((component) => (
          <View key={component} style={styles.entry}>
            <View style={styles.name}>
              <View style={[styles.dot, fills[component]]} />
              <FittingText
                leastScale={0.75}
                maxFontSizeMultiplier={LABEL_GROWTH}
                style={paint(styles.label)}
              >
                {text(shortLabel(component, system))}
              </FittingText>
            </View>
            <Text style={paint(styles.weight)}>
              {split[component] == null ? text('Not set') : `${split[component]}%`}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/** Three names on a line of a small phone have room for this much. */
const LABEL_GROWTH = 1.2;

function shortLabel(component: GradeComponent, system: GradingSystem): string {
  const isExams = system === 'terms' && component === 'quarterly_assessment';
  return isExams ? 'Exams' : GRADE_COMPONENT_SHORT[component];
}

/** The same fills for the dark scheme, where the lightest one would look like an empty bar. */
const fills = StyleSheet.create<Record<GradeComponent, object>>({
  written_work: { backgroundColor: palette.cyan[700] },
  performance_task: { backgroundColor: palette.cyan[400] },
  quarterly_assessment: { backgroundColor: palette.cyan[200] },
});

const styles = StyleSheet.create({
  block: { gap: space[3] },
  bar: {
    flexDirection: 'row',
    gap: space[0.5],
    height: space[2],
    overflow: 'hidden',
    borderRadius: radius.xs,
    backgroundColor: color.surfaceSunken,
  },
  legend: { flexDirection: 'row', gap: space[2] },
  entry: { flex: 1, gap: space[0.5] },
  name: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  dot: { width: space[2], height: space[2], borderRadius: radius.pill },
  label: {
    ...typeface('sansRegular', 'xs', 'normal'),
    flexShrink: 1,
    color: color.textSecondary,
  },
  weight: {
    ...typeface('sansBold', 'sm', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
});
