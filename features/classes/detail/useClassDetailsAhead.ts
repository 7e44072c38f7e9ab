import { useEffect } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { prepareQuery, subscribeQuery } from '@/records/queries/queryCache';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { classDetailEntry } from './useClassDetail';

const nothing = () => {};

/**
 * While the screen that lists them is in front, reads the classes in quiet moments. A pressed card
 * then opens a page that is there at once, instead of one that loads for half a second.
 */
export function useClassDetailsAhead(classIds: readonly string[]): void {
  const workspaceId = useWorkspaceStore((state) => state.activeId);
  const focus = useScreenFocus();
  const ids = classIds.join();

  useEffect(() => {
    if (!workspaceId || !ids) return;
    let letGo = nothing;
    function follow(isFocused: boolean) {
      letGo();
      letGo = isFocused ? holdClassDetails(workspaceId ?? '', ids.split(',')) : nothing;
    }
    follow(focus.isFocused());
    const stopFollowing = focus.subscribe(follow);
    return () => {
      stopFollowing();
      letGo();
    };
  }, [workspaceId, ids, focus]);
}

function holdClassDetails(workspaceId: string, classIds: readonly string[]) {
  const releases = classIds.map((classId) => {
    const entry = classDetailEntry(workspaceId, classId);
    const release = subscribeQuery(entry, nothing);
    prepareQuery(entry);
    return release;
  });
  return () => {
    for (const release of releases) release();
  };
}
