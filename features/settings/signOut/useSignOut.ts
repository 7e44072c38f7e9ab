import { useState } from 'react';
import { useSaving } from '@/screenkit/forms/useSaving';
import { signOutAndErase } from './signOutAndErase';

/** Signs out, once however often it is asked for, and tells when that fails. */
export function useSignOut() {
  const { busy, save } = useSaving();
  const [isLong, setLong] = useState(false);
  return {
    /** Whether the teacher has to wait for the sign-out. */
    signingOut: busy && !isLong,
    stopWaiting: () => setLong(true),
    signOut() {
      setLong(false);
      void save(signOutAndErase, 'Could not complete sign-out. Please try again.');
    },
  };
}
