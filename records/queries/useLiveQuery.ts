import { startTransition, useEffect, useEffectEvent, useId, useState } from 'react';
import { useScreenFocus } from '@/platform/screenFocus';
import type { LocalTableName } from '../schema/localSchema';
import { useLocalReadStore } from './localReadStore';
import {
  prepareQuery,
  queryEntry,
  queryId,
  refreshQuery,
  subscribeQuery,
  watchQuery,
} from './queryCache';
import type { QueryEntry } from './queryEntry';

export type LiveQueryOptions<Data> = {
  /** The read model's name. Queries of one name and key share their result. */
  name: string;
  /** The tables whose changes can change the result. */
  tables: readonly LocalTableName[];
  /** Every input that changes the result, today's date excepted; null while one is missing. */
  key: string | null;
  read: () => Promise<Data>;
  /** Shown while there is no data. */
  initial: Data;
  /**
   * When on, as it is by default, a failed read empties the data and the app covers the focused
   * screen with what went wrong. When off, the last good data stays.
   */
  reportErrors?: boolean;
};

export type LiveQueryResult<Data> = {
  loading: boolean;
  data: Data;
  error: string | null;
  retry: () => void;
};

/** Shows the result of a read of the local records, and keeps it up to date while it is shown. */
export function useLiveQuery<Data>(options: LiveQueryOptions<Data>): LiveQueryResult<Data> {
  // Entries change outside of React, so nothing taken from one may be remembered here.
  'use no memo';
  const { name, tables, key, read, initial, reportErrors = true } = options;
  const entry = key === null ? null : queryEntry(queryId(name, key), tables, read);
  useBinding(entry, reportErrors);

  const isGood = entry?.hasData && (entry.error === null || !reportErrors);
  return {
    loading: !entry?.settled,
    data: isGood ? (entry.data as Data) : initial,
    error: entry?.error ?? null,
    retry: () => {
      if (entry) refreshQuery(entry);
    },
  };
}

/** Ties the entry to the screen: watched while the screen is in front, else read in quiet moments. */
function useBinding(entry: QueryEntry | null, reportErrors: boolean) {
  'use no memo';
  const version = entry?.version ?? 0;
  const [drawnVersion, setDrawnVersion] = useState(version);
  // React leaves out the effects of a drawing for which no state has changed, and still takes their
  // dependencies as seen. What has come from the cache must therefore be in the state as well.
  if (drawnVersion !== version) setDrawnVersion(version);
  const focus = useScreenFocus();
  const reporterId = useId();

  const report = useEffectEvent((isFocused: boolean) => {
    const message = isFocused && reportErrors ? entry?.error : null;
    const failure = entry &&
      typeof message === 'string' && { message, retry: () => refreshQuery(entry) };
    useLocalReadStore.getState().report(reporterId, failure || null);
  });
  const isOutdated = useEffectEvent(() => entry?.version !== version);

  useEffect(() => {
    if (!entry) return;
    let isFocused = focus.isFocused();
    let unwatch = isFocused ? watchQuery(entry) : null;
    if (!isFocused) prepareQuery(entry);
    const draw = () => setDrawnVersion(entry.version);
    // What a page has been waiting for is drawn in one go.
    let isAwaited = isFocused && !entry.settled;
    const drawAgain = () => {
      if (isAwaited) draw();
      else startTransition(draw);
      isAwaited = false;
    };
    const unsubscribe = subscribeQuery(entry, () => {
      report(isFocused);
      drawAgain();
    });
    if (isOutdated()) drawAgain();
    const stopFollowing = focus.subscribe((isFocusedNow) => {
      isFocused = isFocusedNow;
      if (isFocused) {
        unwatch ??= watchQuery(entry);
      } else {
        unwatch?.();
        unwatch = null;
      }
      report(isFocused);
    });
    report(isFocused);

    return () => {
      unsubscribe();
      unwatch?.();
      stopFollowing();
      useLocalReadStore.getState().report(reporterId, null);
    };
  }, [entry, focus, reporterId]);
}
