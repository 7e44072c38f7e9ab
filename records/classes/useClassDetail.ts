import { currentPeriod } from '@/domain/grading/gradingPeriods';
import { dateKey } from '@/domain/schedule/dateKeys';
import { prefetchGradeBook } from '../gradebook/useGradeBook';
import { peekQuery, prefetchQuery, queryEntry, queryId } from '../queries/queryCache';
import { prefetchDayCalendar } from '../school/schoolCalendar';
import { useWorkspaceQuery, workspaceKey } from '../workspaces/useWorkspaceQuery';
import { useWorkspaceStore } from '../workspaces/workspaceStore';
import { type ClassDetailModel, EMPTY_CLASS_DETAIL } from './classDetailModel';
import { readClassDetail } from './readClassDetail';
import { CLASS_TABLES } from './teacherClasses';

const NAME = 'class-detail';
const TABLES = [...CLASS_TABLES, 'grade_components'] as const;

const readToday = (workspaceId: string, classId: string) =>
  readClassDetail(classId, dateKey(new Date()), workspaceId);

export const classDetailEntry = (workspaceId: string, classId: string) =>
  queryEntry(queryId(NAME, workspaceKey(workspaceId, classId)), TABLES, () =>
    readToday(workspaceId, classId),
  );

/** One class of the active workspace, as every screen about it shows it. */
export function useClassDetail(classId: string | null): ClassDetailModel & { loading: boolean } {
  const { data, loading } = useWorkspaceQuery({
    name: NAME,
    tables: TABLES,
    key: classId,
    read: (workspaceId) => readToday(workspaceId, classId ?? ''),
    initial: EMPTY_CLASS_DETAIL,
  });
  return { ...data, loading };
}

/** Reads ahead what the class page shows first, for a class that is about to open. */
export function prefetchClassDetail(classId: string): void {
  const workspaceId = useWorkspaceStore.getState().activeId;
  if (workspaceId) void prefetchClassPage(workspaceId, classId);
}

async function prefetchClassPage(workspaceId: string, classId: string): Promise<void> {
  const key = workspaceKey(workspaceId, classId);
  await prefetchQuery(NAME, key, TABLES, () => readToday(workspaceId, classId));
  const detail = peekQuery<ClassDetailModel>(NAME, key);
  if (!detail?.found) return;
  prefetchGradeBook(classId, currentPeriod(detail.gradingSystem));
  if (detail.schoolId && detail.schoolYearId) {
    prefetchDayCalendar(detail.schoolId, detail.schoolYearId, dateKey(new Date()));
  }
}
