import { StyleSheet, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { space } from '@/presentation/tokens/sizes';
import { AttendancePanel } from './AttendancePanel';
import { GradesPanel } from './GradesPanel';
import { OverviewPanel } from './OverviewPanel';
import { RiskAlerts, RiskCard } from './RiskCards';
import { StudentAttendanceInsight } from './StudentAttendanceInsight';
import type { RecordTab } from './StudentRecordTabs';
import type { StudentDetailModel, StudentPeriodGrades } from './studentDetail';

type RecordPanelProps = {
  tab: RecordTab;
  /** False leaves out what stands below the first screenful. */
  isWhole: boolean;
  student: StudentDetailModel;
  system: GradingSystem;
  period: number;
  grades: StudentPeriodGrades | null;
  onPeriod: (period: number) => void;
  onViewGrades: () => void;
  onTakeAttendance: () => void;
  onOpenGradebook: () => void;
};

/** What a tab sums up, above its single records. */
export function RecordPanel({
  tab,
  isWhole,
  student,
  system,
  period,
  grades,
  onPeriod,
  ...actions
}: RecordPanelProps) {
  const { attendance, openFlags } = student;
  // Two tabs begin with it. Made here, it stays from one to the other without being drawn again.
  const insight = <StudentAttendanceInsight {...attendance} />;
  if (tab === 'attendance' && attendance.total === 0) return null;
  return (
    <View style={styles.panel}>
      {tab === 'overview' && openFlags.length > 0 && (
        <RiskAlerts>
          {openFlags.map((flag) => (
            <RiskCard key={flag.id} flag={flag} />
          ))}
        </RiskAlerts>
      )}
      {tab !== 'grades' && insight}
      {tab === 'overview' && isWhole && (
        <OverviewPanel
          student={student}
          periodName={periodLabel(system, period)}
          grades={grades}
          {...actions}
        />
      )}
      {tab === 'attendance' && <AttendancePanel total={attendance.total} />}
      {tab === 'grades' && (
        <GradesPanel
          system={system}
          profile={student.selectedClass?.gradingProfile ?? null}
          period={period}
          grades={grades}
          onPeriodChange={onPeriod}
          isWhole={isWhole}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ panel: { gap: space[5], paddingTop: space[2] } });
