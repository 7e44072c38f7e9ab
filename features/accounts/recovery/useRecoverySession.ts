import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { makeRecoveryClient } from '@/backend/session/recoveryClient';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { type Exchange, exchangeCode, LINK_USED } from './exchangeCode';

/** Whoever looks something up in another app, or lets one fill in the password, is back by then. */
const LONGEST_AWAY_MS = 30_000;

/**
 * The session that a reset link opens. It ends with the screen, and for those who come back to the app
 * after a while: whoever picks the phone up must not find it open.
 */
export function useRecoverySession(code: string | null) {
  const [client] = useState(makeRecoveryClient);
  const [recovery, setRecovery] = useState<Exchange | { status: 'checking' }>({
    status: 'checking',
  });
  const [tries, setTries] = useState(0);
  const isOpen = useRef(false);

  /** The server's half of a session that can't be reached expires. */
  async function end(scope: 'local' | 'global' = 'local') {
    if (!isOpen.current) return;
    isOpen.current = false;
    await client.auth.signOut({ scope });
  }
  const endNow = useEffectEvent(() => void end());
  const endAfterAbsence = useEffectEvent((awayMs: number) => {
    if (!isOpen.current || awayMs < LONGEST_AWAY_MS) return;
    setRecovery({ status: 'refused', reason: LINK_USED });
    void end();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try does the same again.
  useEffect(() => {
    if (!code) return;
    let isWanted = true;
    void exchangeCode(client, code).then((exchange) => {
      isOpen.current = exchange.status === 'exchanged';
      if (isWanted) setRecovery(exchange);
      else endNow();
    });
    return () => {
      isWanted = false;
      endNow();
    };
  }, [client, code, tries]);

  useEffect(() => {
    let leftAt: number | null = null;
    // Judged at the return: the phone may let timers rest meanwhile.
    return appLifecycle.subscribe((isActive) => {
      if (isActive && leftAt !== null) endAfterAbsence(systemClock.now() - leftAt);
      leftAt = isActive ? null : (leftAt ?? systemClock.now());
    });
  }, []);

  return {
    client,
    recovery,
    end,
    tryAgain() {
      setRecovery({ status: 'checking' });
      setTries(tries + 1);
    },
  };
}
