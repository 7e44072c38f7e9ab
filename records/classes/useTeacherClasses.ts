import { dateKey } from '@/domain/schedule/dateKeys';
import { useViewedSchoolYear } from '../preferences/academicViewStore';
import { useLiveQuery } from '../queries/useLiveQuery';
import { useActiveWorkspaceState } from '../workspaces/useWorkspaces';
import { CLASS_TABLES, NO_CLASSES, readTeacherClasses } from './teacherClasses';

/** The teacher's classes in the active workspace and the school year that is being viewed. */
export function useTeacherClasses(
  teacherId: string | null,
  schoolYearId: string | null = null,
  { reportErrors = true } = {},
) {
  const { loading: workspaceLoading, workspace } = useActiveWorkspaceState();
  const viewedYearId = useViewedSchoolYear(workspace?.id ?? null);
  const yearId = schoolYearId ?? viewedYearId;
  const isReady = Boolean(teacherId) && !workspaceLoading;
  const { data, loading, error, retry } = useLiveQuery({
    name: 'teacher-classes',
    tables: CLASS_TABLES,
    key: isReady && workspace ? `${teacherId}:${workspace.id}:${yearId ?? 'active'}` : null,
    read: () =>
      readTeacherClasses(teacherId ?? '', dateKey(new Date()), workspace?.id ?? null, yearId),
    initial: NO_CLASSES,
    reportErrors,
  });
  return { ...data, loading: !isReady || (workspace !== null && loading), error, retry };
}
