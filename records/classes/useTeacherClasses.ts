import { dateKey } from '@/domain/schedule/dateKeys';
import { useAcademicViewStore, useViewedSchoolYear } from '../preferences/academicViewStore';
import { peekQuery, prefetchQuery, readCached } from '../queries/queryCache';
import { useWorkspaceQuery, workspaceKey } from '../workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '../workspaces/workspaceStore';
import {
  CLASS_TABLES,
  NO_CLASSES,
  readTeacherClasses,
  type TeacherClasses,
} from './teacherClasses';

const NAME = 'teacher-classes';

const classesKey = (teacherId: string, yearId: string | null) =>
  `${teacherId}:${yearId ?? 'active'}`;

/** The teacher's classes in the active workspace and the school year that is being viewed. */
export function useTeacherClasses(
  teacherId: string | null,
  schoolYearId: string | null = null,
  { reportErrors = true } = {},
) {
  const viewedYearId = useViewedSchoolYear(useActiveWorkspaceId());
  const yearId = schoolYearId ?? viewedYearId;
  const { data, loading, error, retry } = useWorkspaceQuery({
    name: NAME,
    tables: CLASS_TABLES,
    key: teacherId && classesKey(teacherId, yearId),
    read: (workspaceId) =>
      readTeacherClasses(teacherId ?? '', dateKey(new Date()), workspaceId, yearId),
    initial: NO_CLASSES,
    reportErrors,
  });
  return { ...data, loading: !teacherId || loading, error, retry };
}

/**
 * Reads the classes before a screen asks for them. Gives what it will show, or none after a
 * failure.
 */
export async function prefetchTeacherClasses(
  teacherId: string,
  workspaceId: string,
): Promise<TeacherClasses | undefined> {
  const yearId = useAcademicViewStore.getState().years[workspaceId] || null;
  const key = workspaceKey(workspaceId, classesKey(teacherId, yearId));
  await prefetchQuery(NAME, key, CLASS_TABLES, () =>
    readTeacherClasses(teacherId, dateKey(new Date()), workspaceId, yearId),
  );
  return peekQuery<TeacherClasses>(NAME, key);
}

/** The classes for figures over all of them: read again only when something in them has changed. */
export const readCachedTeacherClasses = (
  teacherId: string,
  workspaceId: string,
  yearId: string | null,
): Promise<TeacherClasses> =>
  readCached(NAME, workspaceKey(workspaceId, classesKey(teacherId, yearId)), CLASS_TABLES, () =>
    readTeacherClasses(teacherId, dateKey(new Date()), workspaceId, yearId),
  );
