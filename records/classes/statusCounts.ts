import { attendanceStatusSchema } from '@/domain/school/attendance';

/** For a query of marks: a column for each status, with the number of its marks. */
export const STATUS_COUNTS = attendanceStatusSchema.options
  .map((status) => `count(*) FILTER (WHERE status = '${status}') AS ${status}`)
  .join(', ');
