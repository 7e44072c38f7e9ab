import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shownAverage, shownRate } from '@/domain/school/shownRate';
import { useFontScale } from '@/platform/fontScale';
import { cardShadow, hairlineAbove } from '@/presentation/cardParts';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { radius, space } from '@/presentation/tokens/sizes';
import { type Presentation, usePresentation } from '@/presentation/usePresentation';
import type { ReportClassRow } from '../summary/reportSummary';
import { SmallMetric } from './ReportFigure';
import type { ReportLens } from './reportScope';

type ReportClassCardProps = {
  report: ReportClassRow;
  lens: ReportLens;
  /** Already translated. */
  period: string;
  onOpen: (classId: string) => void;
};

/** One class of the reports, with the figures of the chosen view. */
export const ReportClassCard = memo(function ReportClassCard({
  report,
  lens,
  period,
  onOpen,
}: ReportClassCardProps) {
  const presentation = usePresentation();
  const { paint, text, format } = presentation;
  const fontScale = useFontScale();
  const { subjectName, subjectCode, sectionLabel, openFlags } = report;
  const metrics = metricsOf(report, lens, period, presentation);
  const flagged = openFlags > 0 ? format('Open flags: {0}', [openFlags]) : null;
  return (
    <PressSurface
      role="button"
      aria-label={format('Open {0}, {1}', [subjectName, sectionLabel])}
      aria-valuetext={[
        ...metrics.map(({ label, value }) => `${text(label)}: ${value}`),
        ...(flagged ? [flagged] : []),
      ].join(', ')}
      onPress={() => onOpen(report.id)}
      radius={radius.lg}
      containerStyle={cardShadow}
      faceStyle={styles.face}
    >
      <View style={styles.top}>
        <SubjectThumb group={report.subjectGroup} />
        <View style={styles.names}>
          {subjectCode ? <Text style={paint(homeType.quoteNote)}>{subjectCode}</Text> : null}
          <Text style={paint(homeType.rowTitle)}>{subjectName}</Text>
          <Text style={paint(homeType.meta)}>{sectionLabel}</Text>
        </View>
        <Icon name="forward" size="sm" color={color.textSecondary} />
      </View>
      <View style={paint(styles.metrics)}>
        {metrics.map(({ width, ...metric }) => (
          <View key={metric.label} style={[styles.metric, { flexBasis: width * fontScale }]}>
            <SmallMetric {...metric} />
          </View>
        ))}
      </View>
      {flagged && (
        <View style={styles.flags}>
          <Icon name="flagged" size="sm" color={color.warningText} />
          <Text style={paint([homeType.meta, styles.flagged])}>{flagged}</Text>
        </View>
      )}
    </PressSurface>
  );
});

/** The figures of the card, each with the room that it needs beside the others. */
function metricsOf(
  report: ReportClassRow,
  lens: ReportLens,
  period: string,
  { text, format }: Presentation,
) {
  const attendance = {
    width: 102,
    label: 'Attendance',
    value: shownRate(report.attendanceRate),
    detail: format('Recorded days: {0}', [report.recordedDays]),
  };
  const marks = {
    width: 102,
    label: 'Recorded Marks',
    value: String(report.marksRecorded),
    detail: format('Students: {0}', [report.studentCount]),
  };
  const average = {
    width: 60,
    label: 'Average',
    value: shownAverage(report.gradeAverage),
    detail: period,
  };
  const grades = {
    width: 88,
    label: 'Grades',
    value: `${report.graded}/${report.studentCount}`,
    detail: text('Students graded'),
  };
  if (lens === 'attendance') return [attendance, marks];
  return lens === 'grades' ? [average, grades] : [attendance, average, grades];
}

const styles = StyleSheet.create({
  face: { gap: space[3], padding: space[4], backgroundColor: color.surfaceCard },
  top: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  names: { flex: 1 },
  metrics: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: space[3],
    rowGap: space[2],
    paddingTop: space[3],
    ...hairlineAbove,
  },
  metric: { flexGrow: 1 },
  flags: { flexDirection: 'row', alignItems: 'center', gap: space[1.5] },
  flagged: { color: color.warningText, fontVariant: ['tabular-nums'] },
});
