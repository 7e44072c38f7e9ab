import { useEffect, useState } from 'react';
import { flushPendingJoin } from '@/backend/join/pendingJoin';
import { takePreparation } from './prepareAhead';

type Preparation = { preparedFor: string | null; hasFailed: boolean };

/** Opens the records of the account, and again when it changes or `retry` is called. */
export function useAccountPreparation(userId: string | null, isOnboarded: boolean) {
  const [preparation, setPreparation] = useState<Preparation>({
    preparedFor: null,
    hasFailed: false,
  });
  const [tries, setTries] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try does the same again.
  useEffect(() => {
    if (userId === null || !isOnboarded) return;
    let isWanted = true;
    const settle = (settled: Preparation) => {
      if (isWanted) setPreparation(settled);
    };
    // Another account's records are closed from here on, however this one's opening ends.
    setPreparation(({ preparedFor }) => ({
      preparedFor: preparedFor === userId ? userId : null,
      hasFailed: false,
    }));
    takePreparation(userId, () => isWanted).then(
      () => {
        settle({ preparedFor: userId, hasFailed: false });
        // What can't be sent now stays for the next start.
        if (isWanted) flushPendingJoin().catch(() => undefined);
      },
      () => settle({ preparedFor: null, hasFailed: true }),
    );
    return () => {
      isWanted = false;
    };
  }, [userId, isOnboarded, tries]);

  return { ...preparation, retry: () => setTries(tries + 1) };
}
