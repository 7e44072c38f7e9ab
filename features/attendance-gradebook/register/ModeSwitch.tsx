import type { AttendanceMode } from '@/records/drafts/attendanceDraftStore';
import { RecordTabs } from '@/screenkit/tabs/RecordTabs';

const MODES = [
  { value: 'roster', label: 'Class List', icon: 'view-list' },
  { value: 'swipe', label: 'One by One', icon: 'view-cards' },
] as const;

type ModeSwitchProps = { mode: AttendanceMode; onChange: (mode: AttendanceMode) => void };

export function ModeSwitch({ mode, onChange }: ModeSwitchProps) {
  return (
    <RecordTabs
      label="Attendance entry mode"
      options={MODES}
      value={mode}
      onChange={onChange}
      verticalInset={0}
    />
  );
}
