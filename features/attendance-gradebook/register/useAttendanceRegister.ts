import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useActiveWorkspaceState } from '@/records/workspaces/useWorkspaces';
import { EMPTY_REGISTER_BOOK, readRegisterBook, registerOnDate } from './registerBook';

/** A class's register on one day. It holds every day, so that turning a page reads nothing. */
export function useAttendanceRegister(classId: string | null, date: string) {
  const { loading: workspaceLoading, workspace } = useActiveWorkspaceState();
  const { data, loading, error, retry } = useLiveQuery({
    name: 'attendance-register',
    tables: ['classes', 'students', 'enrollments', 'attendance', 'school_memberships'],
    key: workspace && classId ? `${workspace.id}:${classId}` : null,
    read: () => readRegisterBook(classId ?? '', workspace?.id ?? ''),
    initial: EMPTY_REGISTER_BOOK,
    reportErrors: false,
  });
  return { ...registerOnDate(data, date), loading: workspaceLoading || loading, error, retry };
}
