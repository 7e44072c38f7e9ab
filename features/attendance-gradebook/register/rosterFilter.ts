import type { AttendanceStatus } from '@/domain/school/attendance';
import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import type { MarkTally } from '@/records/drafts/attendanceDraftStore';
import type { FilterChip } from '@/screenkit/filters/FilterChips';

export type RosterFilter = 'all' | 'unmarked' | AttendanceStatus;

export type RegisterRow = {
  id: string;
  name: string;
  lrn: string;
  status: AttendanceStatus | null;
  remark: string;
};

export function filterChips(counts: MarkTally, total: number): FilterChip<RosterFilter>[] {
  return [
    { key: 'all', label: 'All' },
    { key: 'unmarked', label: 'Unmarked', count: Math.max(0, total - counts.counted) },
    ...attendanceStatuses.map((status) => ({
      key: status,
      label: STATUS_LABEL[status],
      count: counts[status],
    })),
  ];
}

export const filterLabel = (filter: RosterFilter) =>
  filter === 'all' ? 'All' : filter === 'unmarked' ? 'Unmarked' : STATUS_LABEL[filter];

export const filterRows = (rows: readonly RegisterRow[], filter: RosterFilter) =>
  filter === 'all'
    ? rows
    : rows.filter(({ status }) => (filter === 'unmarked' ? status === null : status === filter));
