import { dateKey } from '@/domain/schedule/dateKeys';
import { useViewedSchoolYear } from '../preferences/academicViewStore';
import { useWorkspaceQuery } from '../workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '../workspaces/workspaceStore';
import { CLASS_TABLES, NO_CLASSES, readTeacherClasses } from './teacherClasses';

/** The teacher's classes in the active workspace and the school year that is being viewed. */
export function useTeacherClasses(
  teacherId: string | null,
  schoolYearId: string | null = null,
  { reportErrors = true } = {},
) {
  const viewedYearId = useViewedSchoolYear(useActiveWorkspaceId());
  const yearId = schoolYearId ?? viewedYearId;
  const { data, loading, error, retry } = useWorkspaceQuery({
    name: 'teacher-classes',
    tables: CLASS_TABLES,
    key: teacherId && `${teacherId}:${yearId ?? 'active'}`,
    read: (workspaceId) =>
      readTeacherClasses(teacherId ?? '', dateKey(new Date()), workspaceId, yearId),
    initial: NO_CLASSES,
    reportErrors,
  });
  return { ...data, loading: !teacherId || loading, error, retry };
}
