import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import {
  ATTENDANCE_TABLES,
  EMPTY_REGISTER_BOOK,
  readRegisterBook,
  registerOnDate,
} from './registerBook';

/** A class's register on one day. It holds every day, so that turning a page reads nothing. */
export function useAttendanceRegister(classId: string | null, date: string) {
  const { data, loading, error, retry } = useWorkspaceQuery({
    name: 'attendance-register',
    tables: [...ATTENDANCE_TABLES, 'students'],
    key: classId,
    read: (workspaceId) => readRegisterBook(classId ?? '', workspaceId),
    initial: EMPTY_REGISTER_BOOK,
    reportErrors: false,
  });
  return { ...registerOnDate(data, date), loading, error, retry };
}
