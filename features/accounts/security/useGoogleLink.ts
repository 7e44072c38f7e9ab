import { useRef, useState } from 'react';
import { useSession } from '@/backend/session/sessionStore';
import type { AlertTone } from '@/screenkit/questions/AlertModal';
import { useToast } from '@/shell/toasts/toastStore';
import { linkGoogleIdentity } from '../google/googleSignIn';

type GoogleAlert = { tone: AlertTone; title: string; message: string };

const LINKED: GoogleAlert = {
  tone: 'info',
  title: 'Google is linked',
  message: 'You can use Google to sign in to this ELOM account.',
};

const TIMED_OUT: GoogleAlert = {
  tone: 'danger',
  title: 'Google linking timed out',
  message: 'No account change was confirmed. Check your connection and try again.',
};

/** Google as a second way into the account. */
export function useGoogleLink() {
  const toast = useToast();
  const identities = useSession()?.user.identities ?? [];
  const isInSession = identities.some(({ provider }) => provider === 'google');
  // A new link is known here before the session tells of it.
  const [isLinked, setLinked] = useState(isInSession);
  if (isInSession && !isLinked) setLinked(true);
  const [isLinking, setLinking] = useState(false);
  const [alert, setAlert] = useState<GoogleAlert | null>(null);
  /** The attempt that keeps the next one from starting. */
  const underway = useRef<symbol | null>(null);

  async function link() {
    if (underway.current) return;
    if (isLinked) return setAlert(LINKED);
    const attempt = Symbol('link');
    underway.current = attempt;
    setLinking(true);
    const result = await linkGoogleIdentity();
    // After the time limit another attempt may be running.
    if (underway.current === attempt) giveUp();
    if (result.status === 'error') {
      setAlert({ tone: 'danger', title: 'Google could not be linked', message: result.message });
    } else if (result.status === 'linked') {
      setLinked(true);
      setAlert(null);
      toast('Google sign-in linked.', 'neutral');
    }
  }

  function giveUp() {
    underway.current = null;
    setLinking(false);
  }

  return {
    isLinked,
    isLinking,
    link,
    /** The link goes on, and its result still counts. */
    stopWaiting() {
      giveUp();
      setAlert(TIMED_OUT);
    },
    alert,
    closeAlert: () => setAlert(null),
  };
}
