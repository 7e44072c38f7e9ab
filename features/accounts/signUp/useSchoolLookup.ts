import { useEffect, useState } from 'react';
import { lookUpSchoolByCode, type SchoolLookupResult } from '@/backend/join/schoolLookup';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { systemClock } from '@/platform/clock';

/** The shortest code there is. */
const LEAST_LENGTH = 13;
const PAUSE_MS = 400;

const FAILED = 'Could not check that code. Try again in a moment.';

export type SchoolLookup = { status: 'idle' } | { status: 'checking' } | SchoolLookupResult;

export const lookUp = (code: string): Promise<SchoolLookupResult> =>
  withTimeout(lookUpSchoolByCode(code), TIMEOUT.request, FAILED).catch(() => ({
    status: 'error',
    message: FAILED,
  }));

/** Looks for the school while its code is typed. Only the answer for the code as it stands counts. */
export function useSchoolLookup(code: string) {
  const [found, setFound] = useState<{ code: string; result: SchoolLookupResult } | null>(null);
  const isLongEnough = code.length >= LEAST_LENGTH;

  useEffect(() => {
    if (!isLongEnough) return;
    let isWanted = true;
    const cancel = systemClock.after(PAUSE_MS, async () => {
      const result = await lookUp(code);
      if (isWanted) setFound({ code, result });
    });
    return () => {
      isWanted = false;
      cancel();
    };
  }, [code, isLongEnough]);

  function lookup(): SchoolLookup {
    if (!isLongEnough) return { status: 'idle' };
    return found?.code === code ? found.result : { status: 'checking' };
  }
  return {
    lookup: lookup(),
    /** Once more, for a code whose look-up failed. */
    async again(): Promise<SchoolLookupResult> {
      const result = await lookUp(code);
      setFound({ code, result });
      return result;
    },
  };
}
