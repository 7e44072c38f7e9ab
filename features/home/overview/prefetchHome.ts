import { schoolWeek } from '@/domain/schedule/weekSchedule';
import { prefetchTeacherClasses } from '@/records/classes/useTeacherClasses';
import { prefetchWeekCalendar } from '@/records/school/schoolCalendar';
import { viewedYearId } from './viewedYearId';

/** Reads what Home shows first: the classes, which the classes tab shows too, and this week's days. */
export async function prefetchHome(userId: string, workspaceId: string): Promise<void> {
  const classes = await prefetchTeacherClasses(userId, workspaceId);
  const yearId = classes && viewedYearId(classes);
  if (yearId) await prefetchWeekCalendar(workspaceId, yearId, schoolWeek(new Date()));
}
