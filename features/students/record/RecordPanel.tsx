import { StyleSheet, View } from 'react-native';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { periodLabel } from '@/domain/grading/gradingPeriods';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { BelowFirstScreen } from './BelowFirstScreen';
import { GradesPanel } from './GradesPanel';
import { OverviewPanel } from './OverviewPanel';
import { RecordHeading } from './RecordHeading';
import { RiskAlerts, RiskCard } from './RiskCards';
import { StudentAttendanceInsight } from './StudentAttendanceInsight';
import type { RecordTab } from './StudentRecordTabs';
import type { StudentDetailModel, StudentPeriodGrades } from './studentDetail';

type RecordPanelProps = {
  tab: RecordTab;
  isPinned: boolean;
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
  isPinned,
  student,
  system,
  period,
  grades,
  onPeriod,
  ...actions
}: RecordPanelProps) {
  const { text } = usePresentation();
  const { attendance, openFlags } = student;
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
      {/* Two tabs begin with it. It stays from one to the other, and needn't be drawn again. */}
      {tab !== 'grades' && <StudentAttendanceInsight {...attendance} />}
      {tab === 'overview' && (
        <BelowFirstScreen isPinned={isPinned}>
          <OverviewPanel
            student={student}
            periodName={periodLabel(system, period)}
            grades={grades}
            {...actions}
          />
        </BelowFirstScreen>
      )}
      {tab === 'attendance' && (
        <RecordHeading title="Daily records" detail={`${attendance.total} ${text('total')}`} />
      )}
      {tab === 'grades' && (
        <GradesPanel
          system={system}
          period={period}
          grades={grades}
          onPeriodChange={onPeriod}
          isPinned={isPinned}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ panel: { gap: space[5], paddingTop: space[2] } });
