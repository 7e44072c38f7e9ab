import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import type { RecordTab } from './StudentRecordTabs';

/** Stands in place of a tab's records when there are none. `periodName` is in English. */
export function NoRecords({ tab, periodName }: { tab: RecordTab; periodName: string }) {
  const { text, format } = usePresentation();
  if (tab === 'overview') return null;
  return tab === 'attendance' ? (
    <EmptyState
      placement="compact"
      illustration="attendance"
      title="No attendance records yet"
      body="Attendance recorded for this class will appear here in date order."
    />
  ) : (
    <EmptyState
      placement="compact"
      illustration="gradebook"
      title={format('No assessments for {0} yet', [text(periodName)])}
      body="Assessments and scores for this period will appear here once they are recorded in the class gradebook."
    />
  );
}
