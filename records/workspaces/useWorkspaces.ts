import { useEffect } from 'react';
import {
  type ConnectivityFields,
  useConnectivityStore,
} from '@/backend/connectivity/connectivityStore';
import { useSessionStore } from '@/backend/session/sessionStore';
import { peekQuery, prefetchQuery } from '../queries/queryCache';
import { useLiveQuery } from '../queries/useLiveQuery';
import { readWorkspaces, type Workspace } from './readWorkspaces';
import { useActiveWorkspaceId, useWorkspaceStore } from './workspaceStore';

const NO_WORKSPACES: Workspace[] = [];

/**
 * Whether the teacher, their records and the chosen workspace still belong together, so that a read
 * begun for one account never ends up with the next.
 */
function isCurrentWorkspaceScope(userId: string | null, generation: number): boolean {
  const { ownerId, cacheReady } = useConnectivityStore.getState();
  const workspaces = useWorkspaceStore.getState();
  return (
    userId !== null &&
    useSessionStore.getState().session?.user?.id === userId &&
    ownerId === userId &&
    cacheReady &&
    workspaces.hydrated &&
    workspaces.generation === generation
  );
}

const NAME = 'workspaces';
const TABLES = ['schools', 'school_memberships', 'classes', 'school_years'] as const;

type Connectivity = Pick<ConnectivityFields, 'ownerId' | 'cacheReady'>;
type Choice = Pick<ReturnType<typeof useWorkspaceStore.getState>, 'generation' | 'hydrated'>;

/**
 * The key of the read: none until the teacher's records are open and their choice has been read.
 */
function workspacesKey(
  userId: string | null,
  { ownerId, cacheReady }: Connectivity,
  { generation, hydrated }: Choice,
): string | null {
  const isReady = userId !== null && userId === ownerId && cacheReady && hydrated;
  return isReady ? JSON.stringify([userId, ownerId, cacheReady, generation, hydrated]) : null;
}

async function readForScope(userId: string | null, generation: number): Promise<Workspace[]> {
  if (!isCurrentWorkspaceScope(userId, generation)) return NO_WORKSPACES;
  const workspaces = await readWorkspaces();
  return isCurrentWorkspaceScope(userId, generation) ? workspaces : NO_WORKSPACES;
}

/** The workspaces that the teacher may open. */
export function useWorkspaces() {
  const userId = useSessionStore(({ session }) => session?.user?.id ?? null);
  const ownerId = useConnectivityStore((state) => state.ownerId);
  const cacheReady = useConnectivityStore((state) => state.cacheReady);
  const generation = useWorkspaceStore((state) => state.generation);
  const hydrated = useWorkspaceStore((state) => state.hydrated);

  const { loading, data, error, retry } = useLiveQuery({
    name: NAME,
    tables: TABLES,
    key: workspacesKey(userId, { ownerId, cacheReady }, { generation, hydrated }),
    read: () => readForScope(userId, generation),
    initial: NO_WORKSPACES,
  });
  return { loading, workspaces: data, error, retry, ownerId: userId, generation };
}

/** The workspace that the teacher chose is no longer theirs to open, as when a school ends a membership. */
export function useIsWorkspaceLost(): boolean {
  const { workspaces } = useWorkspaces();
  const activeId = useWorkspaceStore((state) => state.activeId);
  // While the workspaces load or can't be read, there are none.
  return (
    activeId !== null && workspaces.length > 0 && !workspaces.some(({ id }) => id === activeId)
  );
}

/** The workspace to begin with: the first that has classes now, else the first. */
const suggested = (workspaces: readonly Workspace[]) =>
  (workspaces.find(({ hasCurrentClasses }) => hasCurrentClasses) ?? workspaces[0])?.id ?? null;

/** Reads the workspaces before a screen asks for them. Gives the one that it will show. */
export async function prefetchActiveWorkspace(userId: string): Promise<string | null> {
  const choice = useWorkspaceStore.getState();
  const key = workspacesKey(userId, useConnectivityStore.getState(), choice);
  if (key === null) return null;
  await prefetchQuery(NAME, key, TABLES, () => readForScope(userId, choice.generation));
  return choice.activeId ?? suggested(peekQuery<Workspace[]>(NAME, key) ?? NO_WORKSPACES);
}

/** The workspace that the teacher works in. Where none was chosen, one is. */
export function useActiveWorkspaceState(): { loading: boolean; workspace: Workspace | null } {
  const { loading, workspaces, error, ownerId, generation } = useWorkspaces();
  const activeId = useActiveWorkspaceId();
  const isStoreLoading = useWorkspaceStore((state) => state.loading);
  const suggestion = loading || error !== null ? null : suggested(workspaces);

  useEffect(() => {
    const isOpen = !isStoreLoading && activeId === null && suggestion !== null;
    if (isOpen && isCurrentWorkspaceScope(ownerId, generation)) {
      useWorkspaceStore.getState().chooseInitial(suggestion, generation);
    }
  }, [isStoreLoading, activeId, suggestion, ownerId, generation]);

  const isChoosing = activeId === null && suggestion !== null;
  const active = workspaces.find(({ id }) => id === activeId) ?? null;
  return {
    loading: isStoreLoading || loading || isChoosing,
    workspace: isStoreLoading ? null : active,
  };
}

export const useActiveWorkspace = () => useActiveWorkspaceState().workspace;
