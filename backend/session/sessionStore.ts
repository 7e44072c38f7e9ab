import type { Session } from '@supabase/supabase-js';
import { create } from 'zustand';

type SessionState = {
  session: Session | null;
  /** The session stored on the phone has not been read yet. */
  isBootstrapping: boolean;
  /** An account is being set up: the signed-in area stays closed even with a session. */
  isOnboarding: boolean;
  /**
   * The refresh token that the auth service refuses: the login was ended on another phone. Its session
   * stays open here until that can be closed without taking an open register from the teacher.
   */
  refusedToken: string | null;
  setSession: (session: Session | null) => void;
  markBootstrapped: () => void;
  setOnboarding: (isOnboarding: boolean) => void;
};

/** Who is signed in, for every part of the app. */
export const useSessionStore = create<SessionState>((set) => ({
  session: null,
  isBootstrapping: true,
  isOnboarding: false,
  refusedToken: null,
  setSession: (session) =>
    set(({ refusedToken }) => ({
      session,
      refusedToken: session && session.refresh_token !== refusedToken ? null : refusedToken,
    })),
  markBootstrapped: () => set({ isBootstrapping: false }),
  setOnboarding: (isOnboarding) => set({ isOnboarding }),
}));

export const useSession = () => useSessionStore((state) => state.session);

export const useIsAuthenticated = () =>
  useSessionStore((state) => state.session !== null && !state.isOnboarding);

export const isLoginRefused = ({ session, refusedToken }: SessionState) =>
  session !== null && session.refresh_token === refusedToken;

export const useIsBootstrapping = () => useSessionStore((state) => state.isBootstrapping);

export const useSetOnboarding = () => useSessionStore((state) => state.setOnboarding);

export const useHasPassword = () =>
  useSessionStore(({ session }) => {
    if (!session?.user) return false;
    const { user_metadata: metadata, app_metadata: account, identities } = session.user;
    // Those who signed up with Google get an e-mail identity with another address, not a password.
    const hasByEmail = account?.provider !== 'google';
    return (
      metadata?.has_password === true ||
      (hasByEmail && (identities ?? []).some((identity) => identity.provider === 'email'))
    );
  });
