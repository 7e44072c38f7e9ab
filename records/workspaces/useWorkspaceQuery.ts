import { type LiveQueryOptions, type LiveQueryResult, useLiveQuery } from '../queries/useLiveQuery';
import type { Workspace } from './readWorkspaces';
import { useActiveWorkspaceState } from './useWorkspaces';

type WorkspaceQueryOptions<Data> = Omit<LiveQueryOptions<Data>, 'key' | 'read'> & {
  /** The inputs beside the workspace and today's date, if there are any; null while one is missing. */
  key?: string | null;
  read: (workspaceId: string) => Promise<Data>;
};

type WorkspaceQueryResult<Data> = LiveQueryResult<Data> & { workspace: Workspace | null };

/** The key under which the query cache has the result, for those that read ahead. */
export const workspaceKey = (workspaceId: string, key = '') => `${workspaceId}:${key}`;

/**
 * Shows the result of a read of the active workspace, and keeps it up to date. It loads until the
 * workspace is known and read. Without a workspace or an input there is nothing to wait for, and
 * the data is the initial one.
 */
export function useWorkspaceQuery<Data>({
  key = '',
  read,
  ...query
}: WorkspaceQueryOptions<Data>): WorkspaceQueryResult<Data> {
  const { loading: isWorkspaceLoading, workspace } = useActiveWorkspaceState();
  const isAsked = workspace !== null && key !== null;
  const { loading, ...result } = useLiveQuery({
    ...query,
    key: isAsked ? workspaceKey(workspace.id, key) : null,
    read: () => read(workspace?.id ?? ''),
  });
  return { ...result, workspace, loading: isWorkspaceLoading || (isAsked && loading) };
}
