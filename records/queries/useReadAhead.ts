import { useEffect, useEffectEvent } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import { prepareQuery, subscribeQuery } from './queryCache';
import type { QueryEntry } from './queryEntry';

const nothing = () => {};

/**
 * While its screen is in front, reads in quiet moments what the screen leads to. What is pressed then
 * opens a page that is there at once, instead of one that loads for half a second.
 */
export function useReadAhead(entries: readonly QueryEntry[]): void {
  const focus = useScreenFocus();
  const ids = entries.map(({ id }) => id).join();
  const hold = useEffectEvent(() => holdEntries(entries));

  // biome-ignore lint/correctness/useExhaustiveDependencies: the ids tell when there are others
  useEffect(() => {
    let letGo = nothing;
    function follow(isFocused: boolean) {
      letGo();
      letGo = isFocused ? hold() : nothing;
    }
    follow(focus.isFocused());
    const stopFollowing = focus.subscribe(follow);
    return () => {
      stopFollowing();
      letGo();
    };
  }, [ids, focus]);
}

function holdEntries(entries: readonly QueryEntry[]) {
  const releases = entries.map((entry) => {
    const release = subscribeQuery(entry, nothing);
    prepareQuery(entry);
    return release;
  });
  return () => {
    for (const release of releases) release();
  };
}
