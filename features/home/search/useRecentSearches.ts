import { useEffect, useState } from 'react';
import { emptyRecentSearches, useSearchHistory } from './searchHistoryStore';
import type { SearchFilterValue } from './searchRules';

/** The teacher's last searches in the workspace, and the question before they are cleared. */
export function useRecentSearches(userId: string | null, workspaceId: string | null) {
  const { owner, ready, scopes, hydrate, remember, remove, clearScope } = useSearchHistory();
  useEffect(() => {
    if (userId) void hydrate(userId);
  }, [userId, hydrate]);

  const place = userId && workspaceId && `${userId}:${workspaceId}`;
  const [askedFor, setAskedFor] = useState<string | null>(null);
  // The question is about one workspace. It doesn't come back with it.
  if (askedFor !== null && askedFor !== place) setAskedFor(null);

  const isReady = ready && owner === userId;
  const inPlace = (act: (owner: string, workspace: string) => void) => {
    if (userId && workspaceId) act(userId, workspaceId);
  };
  return {
    isReady,
    entries: (isReady && workspaceId && scopes.get(workspaceId)) || emptyRecentSearches,
    remember: (query: string, filter: SearchFilterValue) =>
      inPlace((user, workspace) => remember(user, workspace, query, filter)),
    remove: (entry: Parameters<typeof remove>[2]) =>
      inPlace((user, workspace) => remove(user, workspace, entry)),
    isAsking: askedFor !== null && askedFor === place,
    askToClear: () => setAskedFor(place),
    keep: () => setAskedFor(null),
    clear: () => {
      inPlace(clearScope);
      setAskedFor(null);
    },
  };
}
