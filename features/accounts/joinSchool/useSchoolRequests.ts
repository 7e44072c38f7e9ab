import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { type JoinRequest, READ_FAILED, readMyJoinRequests } from '@/backend/join/joinRequests';
import { readSchoolNames } from '@/backend/join/schoolNames';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { readRecordsTime, useLocalSchools } from './useLocalSchools';

export type SchoolRequest = {
  request: JoinRequest;
  /** The school's name; none while the phone doesn't know it. */
  schoolName?: string;
  /** The phone holds the teacher's membership. */
  isOpen: boolean;
};

type Known = {
  requests: JoinRequest[];
  names: Record<string, string>;
  /** From when the phone's records were, by the server's clock. */
  recordsTime: number | null;
};

const NOTHING: Known = { requests: [], names: {}, recordsTime: null };

async function readRequests(): Promise<Known & { error: string | null }> {
  const { requests, error } = await withTimeout(
    readMyJoinRequests(),
    TIMEOUT.request,
    READ_FAILED,
  ).catch(() => ({ requests: [], error: READ_FAILED }));
  const names = await readSchoolNames(requests.map(({ schoolId }) => schoolId));
  return { requests, names, recordsTime: await readRecordsTime(), error };
}

/** Whether the records on the phone would have the school, had it not let the teacher go since. */
const isLetGo = ({ request, isOpen }: SchoolRequest, recordsTime: number | null) =>
  !isOpen &&
  request.status === 'approved' &&
  Date.parse(request.resolvedAt ?? '') < (recordsTime ?? 0);

/**
 * The schools that the teacher has asked to join, read each time the screen comes to the front.
 * `onRead` learns whether that went well.
 */
export function useSchoolRequests(onRead: (error: string | null) => void) {
  const [known, setKnown] = useState<Known | null>(null);
  const reads = useRef(0);
  const local = useLocalSchools();

  async function refresh() {
    reads.current += 1;
    const own = reads.current;
    const { error, ...answer } = await readRequests();
    // An earlier answer may lack a request that has been sent since.
    if (own !== reads.current) return;
    // What was known before a failed read still stands, and so does the way to try again.
    setKnown((last) => (error ? (last ?? answer) : answer));
    onRead(error);
  }

  // Before the account's records are there, the page is covered.
  const isReady = useConnectivityStore((state) => state.cacheReady);
  const isFocused = useIsScreenFocused();
  const isShown = isReady && isFocused;
  const refreshNow = useEffectEvent(refresh);
  useEffect(() => {
    if (!isShown) return;
    void refreshNow();
  }, [isShown]);

  // Each card tells of both, and would change under the finger.
  const isLoading = known === null || local.loading;
  const { requests, names, recordsTime } = isLoading ? NOTHING : known;
  return {
    /** The newest request to each school, but for schools that the teacher has left. */
    latest: requests
      .filter(
        ({ schoolId }, index) =>
          requests.findIndex((request) => request.schoolId === schoolId) === index,
      )
      .map((request): SchoolRequest => {
        const { schoolId } = request;
        return {
          request,
          schoolName: local.names[schoolId] ?? names[schoolId],
          isOpen: local.activeSchools.has(schoolId),
        };
      })
      .filter((school) => !isLetGo(school, recordsTime)),
    activeSchools: local.activeSchools,
    isLoading,
    /** Lists a request that has just been sent, until the next answer does. */
    addSent(id: string, schoolId: string, schoolName: string) {
      const request = {
        id,
        schoolId,
        status: 'pending' as const,
        message: null,
        requestedAt: '',
        resolvedAt: null,
      };
      setKnown((last) => {
        const before = last ?? NOTHING;
        if (before.requests.some((other) => other.id === id)) return last;
        return {
          ...before,
          requests: [request, ...before.requests],
          names: { ...before.names, [schoolId]: schoolName },
        };
      });
    },
    refresh,
    /** Begins anew, as when the screen opened. */
    reload() {
      setKnown(null);
      return refresh();
    },
  };
}
