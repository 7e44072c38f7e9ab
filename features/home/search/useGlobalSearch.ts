import { CLASS_TABLES } from '@/records/classes/teacherClasses';
import { useViewedSchoolYear } from '@/records/preferences/academicViewStore';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '@/records/workspaces/workspaceStore';
import { readSearchRecords, type SearchRecord } from './readSearchRecords';

const NO_RECORDS: SearchRecord[] = [];

/** All that can be found in the active workspace. */
export function useGlobalSearch(userId: string | null) {
  const schoolYearId = useViewedSchoolYear(useActiveWorkspaceId());
  const { loading, ...query } = useWorkspaceQuery({
    name: 'global-search',
    tables: [...CLASS_TABLES, 'grade_items'],
    key: userId && `${userId}:${schoolYearId ?? 'active'}`,
    read: (workspaceId) => readSearchRecords(userId ?? '', workspaceId, schoolYearId),
    initial: NO_RECORDS,
    reportErrors: false,
  });
  return { ...query, loading: userId === null || loading };
}
