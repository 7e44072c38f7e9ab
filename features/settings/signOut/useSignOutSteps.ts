/*
 * Walks a sign-out through its phases: becoming visible checks the connection and leads to
 * 'confirm' or 'offline', then `sendThenSignOut` sends the unsent work. Only a 'sent' result calls
 * `onSent`; other results become the step to show.
 */
import { useEffect, useRef, useState } from 'react';
import { isAvailable } from '@/backend/connectivity/isAvailable';
import { readNetwork } from '@/platform/network';
import { sendUnsentWork, type UnsentReason } from './sendUnsentWork';

export type SignOutStep =
  | { phase: 'checking' | 'confirm' | 'offline' | 'sending' }
  | { phase: 'unsent'; count: number; reason: UnsentReason };

async function isConnected(): Promise<boolean> {
  try {
    // Anything but a plain false counts as connected; a read that fails counts as offline.
    return isAvailable(await readNetwork()) !== false;
  } catch {
    return false;
  }
}

/** The way to a sign-out: a connection, the teacher's word, and everything sent. */
export function useSignOutSteps(visible: boolean, onSent: () => void) {
  const [step, setStep] = useState<SignOutStep>({ phase: 'checking' });
  const [wasVisible, setWasVisible] = useState(visible);
  const isSending = useRef(false);
  // Reset during render, so reopening doesn't first paint the step it was closed on.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setStep({ phase: 'checking' });
  }

  useEffect(() => {
    if (!visible) return;
    let isOpen = true;
    void isConnected().then((connected) => {
      if (isOpen) setStep({ phase: connected ? 'confirm' : 'offline' });
    });
    return () => {
      isOpen = false;
    };
  }, [visible]);

  async function sendThenSignOut() {
    // A ref changes at once, so a second press before the next render is stopped too.
    if (isSending.current) return;
    isSending.current = true;
    setStep({ phase: 'sending' });
    const result = await sendUnsentWork();
    isSending.current = false;
    if (result.status === 'sent') onSent();
    else if (result.status === 'offline') setStep({ phase: 'offline' });
    else setStep({ phase: 'unsent', count: result.count, reason: result.reason });
  }

  return { step, sendThenSignOut };
}
