import { CLASS_TABLES } from '../classes/teacherClasses';
import { useViewedSchoolYear } from '../preferences/academicViewStore';
import { useWorkspaceQuery } from '../workspaces/useWorkspaceQuery';
import { useActiveWorkspaceId } from '../workspaces/workspaceStore';
import { NEVER_CHECKED, type RiskFreshness, readAtRiskFlags } from './atRiskFlags';

const NOTHING = { flags: [], freshness: NEVER_CHECKED };

/** One read of the classes serves both: what is flagged, and how far the check has come. */
function useRiskQuery(teacherId: string | null, reportErrors: boolean) {
  const yearId = useViewedSchoolYear(useActiveWorkspaceId());
  return useWorkspaceQuery({
    name: 'at-risk-flags',
    tables: CLASS_TABLES,
    key: teacherId && `${teacherId}:${yearId}`,
    read: (workspaceId) => readAtRiskFlags(teacherId ?? '', workspaceId, yearId),
    initial: NOTHING,
    reportErrors,
  });
}

/** The open at-risk flags of the active workspace, the most pressing first. */
export function useAtRiskFlags(teacherId: string | null, { reportErrors = true } = {}) {
  const { loading, data } = useRiskQuery(teacherId, reportErrors);
  return { loading: !teacherId || loading, flags: data.flags };
}

/** How far the nightly check has reached the classes: no flags may mean that none were checked. */
export const useRiskFreshness = (teacherId: string | null): RiskFreshness =>
  useRiskQuery(teacherId, true).data.freshness;
