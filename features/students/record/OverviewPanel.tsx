import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { useIsLargeType } from '@/presentation/useIsLargeType';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { IconTile } from '@/screenkit/cards/IconTile';
import { Tag } from '@/screenkit/cards/Tag';
import { AfterFirstPaint } from '@/screenkit/page/useAfterFirstPaint';
import { AttendanceTimeline } from './AttendanceTimeline';
import { QuickAction } from './QuickAction';
import { RecordHeading } from './RecordHeading';
import { RiskAlerts, RiskCheckNote } from './RiskCards';
import type { StudentDetailModel, StudentPeriodGrades } from './studentDetail';

type OverviewPanelProps = {
  student: StudentDetailModel;
  /** An English text, translated when it is drawn. */
  periodName: string;
  grades: StudentPeriodGrades | null;
  onViewGrades: () => void;
  onTakeAttendance: () => void;
  onOpenGradebook: () => void;
};

/** What follows the attendance when a parent asks: the ways to record, the grade and the last days. */
export function OverviewPanel({
  student,
  periodName,
  grades,
  onViewGrades,
  onTakeAttendance,
  onOpenGradebook,
}: OverviewPanelProps) {
  const { selectedClass, openFlags, attendance } = student;
  return (
    <>
      <View style={styles.actions}>
        <QuickAction
          primary
          icon="record-attendance"
          label="Take Attendance"
          hint="Open the class attendance register"
          onPress={onTakeAttendance}
        />
        <QuickAction
          icon="grades"
          label="Gradebook"
          hint="Open class scores and assessments"
          onPress={onOpenGradebook}
        />
      </View>
      <PeriodGradeCard
        periodName={periodName}
        grade={grades?.quarterlyGrade ?? null}
        onPress={onViewGrades}
      />
      {openFlags.length === 0 && selectedClass && (
        <RiskAlerts>
          <RiskCheckNote checkedAt={selectedClass.riskCheckedAt} />
        </RiskAlerts>
      )}
      <AfterFirstPaint>
        <AttendanceTimeline records={attendance.records} />
        <View style={styles.section}>
          <RecordHeading title="Latest assessment" />
          <LatestAssessment periodName={periodName} grades={grades} />
        </View>
      </AfterFirstPaint>
    </>
  );
}

type PeriodGradeCardProps = { periodName: string; grade: number | null; onPress: () => void };

function PeriodGradeCard({ periodName, grade, onPress }: PeriodGradeCardProps) {
  const { paint, text, format } = usePresentation();
  const isStacked = useIsLargeType();
  const state = <Tag label="Incomplete" tone={tones.quiet} />;
  return (
    <Card
      accessibilityLabel={format('View {0} student grades', [text(periodName)])}
      onPress={onPress}
      style={styles.line}
    >
      <IconTile icon="grades" />
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{`${text(periodName)} ${text('grade')}`}</Text>
        <Text style={paint(homeType.meta)}>
          {text(
            grade === null
              ? 'Waiting for complete component scores'
              : 'Calculated from scored assessments',
          )}
        </Text>
        {grade === null && isStacked && <View style={styles.state}>{state}</View>}
      </View>
      {grade === null && !isStacked && state}
      {grade !== null && <Text style={paint(homeType.stat)}>{grade}</Text>}
      <Icon name="forward" size="sm" color={color.textTertiary} />
    </Card>
  );
}

function LatestAssessment({
  periodName,
  grades,
}: Pick<OverviewPanelProps, 'periodName' | 'grades'>) {
  const { paint, text } = usePresentation();
  const latest = grades?.items[0];
  const score = latest?.score == null ? text('Not scored') : `${latest.score}/${latest.maxScore}`;
  return (
    <Card style={styles.line}>
      <IconTile icon="assessment" tone={tones.quiet} />
      <View style={styles.texts}>
        <Text style={paint(homeType.meta)}>{text(periodName)}</Text>
        <Text style={paint(homeType.rowTitle)}>
          {latest ? `${latest.name} · ${score}` : text('No assessment recorded yet')}
        </Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  section: { gap: space[3] },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space[3] },
  line: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
  state: { flexDirection: 'row', paddingTop: space[1] },
});
