import { StyleSheet, Text, View } from 'react-native';
import { useFontScale } from '@/platform/fontScale';
import { Figure } from '@/presentation/Figure';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SEVERITY } from '@/screenkit/academics/severityLook';
import { AcademicPanel } from '@/screenkit/cards/academicParts';
import type { countFindings } from './findings';

type PriorityOverviewProps = { counts: ReturnType<typeof countFindings> };

/** How many flags are open, of how many learners, and how pressing they are. */
export function PriorityOverview({ counts }: PriorityOverviewProps) {
  const { paint, text, noun } = usePresentation();
  const { open, learners, critical, warning } = counts;
  const headline = `${open} ${noun(open, 'open flag')}`;
  const line = [
    text('Across'),
    learners,
    text(learners === 1 ? 'learner' : 'learners'),
    text('in your active classes.'),
    text('Open a learner profile to review the attendance and grade evidence.'),
  ].join(' ');
  return (
    <AcademicPanel>
      <View style={styles.texts}>
        <Text style={paint(homeType.stat)}>{headline}</Text>
        <Text style={paint(homeType.body)}>{line}</Text>
      </View>
      <View style={styles.metrics}>
        <PriorityMetric severity="critical" count={critical} />
        <PriorityMetric severity="warning" count={warning} />
      </View>
    </AcademicPanel>
  );
}

type PriorityMetricProps = { severity: keyof typeof SEVERITY; count: number };

function PriorityMetric({ severity, count }: PriorityMetricProps) {
  const { paint, text } = usePresentation();
  const { label, icon, text: ink, bg } = SEVERITY[severity];
  const flexBasis = BESIDE_LABEL + LABEL_WIDTH * useFontScale();
  return (
    <Figure
      label={`${text(label)}: ${count}`}
      style={[paint([styles.metric, { backgroundColor: bg }]), { flexBasis }]}
    >
      <Icon name={icon} size="lg" color={ink} />
      <View style={styles.count}>
        <Text style={paint([homeType.stat, { color: ink }])}>{count}</Text>
        <Text style={paint([homeType.bodyStrong, { color: ink }])}>{text(label)}</Text>
      </View>
    </Figure>
  );
}

/** One below the other where a label would not fit beside its icon. */
const LABEL_WIDTH = 60;
const BESIDE_LABEL = 60;

const styles = StyleSheet.create({
  texts: { gap: space[1] },
  metrics: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  metric: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    padding: space[3],
    borderRadius: radius.lg,
  },
  count: { flexShrink: 1 },
});
