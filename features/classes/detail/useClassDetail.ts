import { currentQuarter, isValidPeriod } from '@/domain/grading/gradingPeriods';
import { dateKey } from '@/domain/schedule/dateKeys';
import { prefetchGradeBook } from '@/features/attendance-gradebook/gradebook/useGradeBook';
import { CLASS_TABLES } from '@/records/classes/teacherClasses';
import { peekQuery, prefetchQuery, queryEntry, queryId } from '@/records/queries/queryCache';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { prefetchDayCalendar } from '@/records/school/schoolCalendar';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { type ClassDetailModel, EMPTY_CLASS_DETAIL } from './classDetailModel';
import { readClassDetail } from './readClassDetail';

const NAME = 'class-detail';
const TABLES = [...CLASS_TABLES, 'grade_components'] as const;

const keyOf = (workspaceId: string, classId: string) => `${workspaceId}:${classId}`;
const readToday = (workspaceId: string, classId: string) =>
  readClassDetail(classId, dateKey(new Date()), workspaceId);

export const classDetailEntry = (workspaceId: string, classId: string) =>
  queryEntry(queryId(NAME, keyOf(workspaceId, classId)), TABLES, () =>
    readToday(workspaceId, classId),
  );

/** One class of the active workspace, as every screen about it shows it. */
export function useClassDetail(classId: string | null): ClassDetailModel & { loading: boolean } {
  const { loading: isWorkspaceLoading, workspace } = useActiveWorkspaceState();
  const isAsked = Boolean(workspace && classId);
  const { data, loading } = useLiveQuery({
    name: NAME,
    tables: TABLES,
    key: workspace && classId ? keyOf(workspace.id, classId) : null,
    read: () => readToday(workspace?.id ?? '', classId ?? ''),
    initial: EMPTY_CLASS_DETAIL,
  });
  return {
    ...(workspace ? data : EMPTY_CLASS_DETAIL),
    loading: isWorkspaceLoading || (isAsked && loading),
  };
}

/** The period that the class page shows: the current quarter, or the last term after the third. */
export function currentPeriod(gradingSystem: ClassDetailModel['gradingSystem']): number {
  const quarter = currentQuarter();
  return isValidPeriod(gradingSystem, quarter) ? quarter : 3;
}

/** Reads ahead what the class page shows first, for a class that is about to open. */
export function prefetchClassDetail(classId: string): void {
  const workspaceId = useWorkspaceStore.getState().activeId;
  if (workspaceId) void prefetchClassPage(workspaceId, classId);
}

async function prefetchClassPage(workspaceId: string, classId: string): Promise<void> {
  const key = keyOf(workspaceId, classId);
  await prefetchQuery(NAME, key, TABLES, () => readToday(workspaceId, classId));
  const detail = peekQuery<ClassDetailModel>(NAME, key);
  if (!detail?.found) return;
  prefetchGradeBook(classId, currentPeriod(detail.gradingSystem));
  if (detail.schoolId && detail.schoolYearId) {
    prefetchDayCalendar(detail.schoolId, detail.schoolYearId, dateKey(new Date()));
  }
}
