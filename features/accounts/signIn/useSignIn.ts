import { isAuthRetryableFetchError } from '@supabase/supabase-js';
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { backendClient } from '@/backend/client';
import { useSetOnboarding } from '@/backend/session/sessionStore';
import { useScreenFocus } from '@/platform/screenFocus';
import { useSaving } from '@/screenkit/forms/useSaving';
import { requireWorkspaceSelection } from '@/shell/workspaces/workspaceSelectionStore';
import { signInWithGoogle } from '../google/googleSignIn';
import { signUpWithGoogle } from '../kit/authDoors';

/** The service refused. Each screen words it so that nobody learns who has an account here. */
export const UNMATCHED = 'unmatched';

/** For a saved account: it may have got another address on another phone. */
export const CHECK_SAVED_EMAIL = 'Check the saved email or use a different account.';

const UNREACHABLE = 'Could not connect to ELOM. Check your connection and try again.';

/**
 * Signs a teacher in, one attempt at a time. The arriving session opens the app by itself, so a
 * success has nothing to do on the screen, unless the account is new.
 */
export function useSignIn() {
  const router = useRouter();
  const focus = useScreenFocus();
  const setOnboarding = useSetOnboarding();
  const { busy, save } = useSaving({ inPage: true });
  const [formError, setFormError] = useState<string | null>(null);

  /** An attempt ends with what went wrong. */
  const authenticate = (attempt: () => Promise<string | null>) =>
    save(async () => {
      setFormError(null);
      setFormError(await attempt().catch(() => UNREACHABLE));
    }, UNREACHABLE);

  return {
    busy,
    /** `UNMATCHED`, or a sentence to show as it is. */
    formError,
    setFormError,
    onSubmit: (values: { email: string; password: string }) =>
      authenticate(async () => {
        const { data, error } = await backendClient().auth.signInWithPassword(values);
        if (error) return isAuthRetryableFetchError(error) ? UNREACHABLE : UNMATCHED;
        requireWorkspaceSelection(data.user.id);
        return null;
      }),
    onGoogle: () =>
      authenticate(async () => {
        const result = await signInWithGoogle();
        if (result.status === 'error') return result.message;
        if (result.status === 'cancelled') return null;
        if (!result.isNewAccount) {
          const { data } = await backendClient().auth.getSession();
          requireWorkspaceSelection(data.session?.user.id);
          setOnboarding(false);
          return null;
        }
        setOnboarding(true);
        // A teacher who has left this screen is not called back to it.
        if (focus.isFocused()) signUpWithGoogle(router, result.profile);
        return null;
      }),
  };
}
