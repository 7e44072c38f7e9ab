import { useAcademicViewStore, useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { prefetchQuery } from '@/records/queries/queryCache';
import { useWorkspaceQuery, workspaceKey } from '@/records/workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId, useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { readStudentDetail } from './readStudentDetail';
import { NO_STUDENT, type StudentDetailModel } from './studentDetail';

const NAME = 'student-detail';
const TABLES = [
  'students',
  'enrollments',
  'classes',
  'subjects',
  'sections',
  'grade_levels',
  'school_years',
  'attendance',
  'grade_components',
  'school_memberships',
  'grade_items',
  'grade_scores',
  'at_risk_flags',
] as const;

const recordKey = (studentId: string, classId: string | null, viewedYearId: string | null) =>
  `${studentId}:${classId ?? 'auto'}:${viewedYearId}`;

/** A learner of the active workspace, with the record in the wanted class or else the first one. */
export function useStudentDetail(
  studentId: string | null,
  classId: string | null,
): StudentDetailModel & { loading: boolean } {
  const yearId = useViewedSchoolYear(useActiveWorkspaceId());
  const { data, loading } = useWorkspaceQuery({
    name: NAME,
    tables: TABLES,
    key: studentId && recordKey(studentId, classId, yearId),
    read: (workspaceId) => readStudentDetail(studentId ?? '', classId, workspaceId, yearId),
    initial: NO_STUDENT,
  });
  return { ...data, loading };
}

/** Reads ahead the record that is about to show. Ends with the read. */
export async function prefetchStudentDetail(
  studentId: string,
  classId: string | null,
): Promise<void> {
  const workspaceId = useWorkspaceStore.getState().activeId;
  if (!workspaceId) return;
  const yearId = useAcademicViewStore.getState().years[workspaceId] ?? null;
  const key = workspaceKey(workspaceId, recordKey(studentId, classId, yearId));
  await prefetchQuery(NAME, key, TABLES, () =>
    readStudentDetail(studentId, classId, workspaceId, yearId),
  );
}
