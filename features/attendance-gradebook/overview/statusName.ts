import type { AttendanceStatus } from '@/domain/school/attendance';

/** The status as it is stored, with a capital. */
export const statusName = (status: AttendanceStatus) =>
  status.charAt(0).toUpperCase() + status.slice(1);
