import { CLASS_TABLES } from '@/records/classes/teacherClasses';
import { useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '@/records/workspaces/workspaceStore';
import { NO_STUDENTS, readStudentList } from './readStudentList';

/** The learners of the active workspace in the school year that is being viewed. */
export function useStudentList(teacherId: string | null) {
  const yearId = useViewedSchoolYear(useActiveWorkspaceId());
  const { data, loading, ...query } = useWorkspaceQuery({
    name: 'students-list',
    tables: CLASS_TABLES,
    key: teacherId && `${teacherId}:${yearId ?? 'active'}`,
    read: (workspaceId) => readStudentList(teacherId ?? '', workspaceId, yearId),
    initial: NO_STUDENTS,
    reportErrors: false,
  });
  return { ...data, ...query, loading: !teacherId || loading };
}
