import { usePresentation } from '@/presentation/usePresentation';
import { RecordHeading } from './RecordHeading';

/** What stands between a learner's attendance in figures and its single days. */
export function AttendancePanel({ total }: { total: number }) {
  const { text } = usePresentation();
  return <RecordHeading title="Daily records" detail={`${total} ${text('total')}`} />;
}
