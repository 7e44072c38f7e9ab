import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { appLifecycle } from '@/platform/appLifecycle';
import { endSessionHere } from '../service/endSessionHere';
import { exchangeCode } from './exchangeCode';

type Recovery = { status: 'checking' | 'ready' } | { status: 'refused'; reason: string };

/**
 * The session that a reset link opens. It ends with the screen, and when the app leaves the front:
 * whoever picks the phone up must not find the account open.
 */
export function useRecoverySession(code: string | null) {
  const [recovery, setRecovery] = useState<Recovery>({ status: 'checking' });
  const isOpen = useRef(false);

  async function end(scope?: 'global') {
    if (!isOpen.current) return;
    isOpen.current = false;
    await endSessionHere(scope);
  }
  const endNow = useEffectEvent(() => void end());

  useEffect(() => {
    if (!code) return;
    let isWanted = true;
    void exchangeCode(code).then((reason) => {
      isOpen.current = reason === null;
      if (!isWanted) endNow();
      else setRecovery(reason === null ? { status: 'ready' } : { status: 'refused', reason });
    });
    const stopFollowing = appLifecycle.subscribe((isActive) => {
      if (!isActive) endNow();
    });
    return () => {
      isWanted = false;
      stopFollowing();
      endNow();
    };
  }, [code]);

  return { recovery, end };
}
