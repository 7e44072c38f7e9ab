import { RecordTabs } from '@/screenkit/tabs/RecordTabs';

export type RecordTab = 'overview' | 'attendance' | 'grades';

const TABS = [
  { value: 'overview', label: 'Overview' },
  { value: 'attendance', label: 'Attendance', grow: 1.3 },
  { value: 'grades', label: 'Grades' },
] as const;

type StudentRecordTabsProps = { value: RecordTab; onChange: (tab: RecordTab) => void };

export const StudentRecordTabs = (props: StudentRecordTabsProps) => (
  <RecordTabs<RecordTab> {...props} label="Student records" options={TABS} />
);
