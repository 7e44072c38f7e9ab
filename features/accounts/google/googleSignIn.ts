import type { User } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { renewLogin } from '@/backend/session/renewLogin';
import { useSessionStore } from '@/backend/session/sessionStore';
import { readTeacherProfile } from '@/backend/session/teacherProfile';
import { accessTokenSessionId } from '@/domain/messages/accessTokenSessionId';
import { composeFullName } from '@/domain/people/names';
import { googleAccounts } from '@/platform/googleAccounts';
import { endSession } from '../service/deviceSessions';
import { friendlyAuthError } from '../service/friendlyAuthError';

export type GoogleProfile = { email: string; fullName: string; avatarUrl: string | null };

type GoogleRefusal = { status: 'cancelled' } | { status: 'error'; message: string };

export type GoogleSignInResult =
  { status: 'signed-in'; isNewAccount: boolean; profile: GoogleProfile } | GoogleRefusal;

export type GoogleLinkResult = { status: 'linked' } | GoogleRefusal;

/** Whether this build can ask for a Google account. If not, no screen offers it. */
export const isGoogleSignInConfigured = googleAccounts.isConfigured;

/**
 * Signs in with a Google account of the phone. A new account leaves onboarding on; for one that has
 * finished it, the caller switches it off.
 */
export function signInWithGoogle(): Promise<GoogleSignInResult> {
  return withGoogleToken(SIGN_IN_TEXTS, SIGN_IN_WARNINGS, async (token) => {
    const { isOnboarding, setOnboarding } = useSessionStore.getState();
    // The session is announced before this call returns, and would open the app to a new account.
    setOnboarding(true);
    try {
      const { data, error } = await backendClient().auth.signInWithIdToken({
        provider: 'google',
        token,
      });
      if (error) {
        setOnboarding(isOnboarding);
        return refused(friendlyAuthError(error).message);
      }
      const isNewAccount = data.user.user_metadata?.elom_onboarded !== true;
      if (!isNewAccount) await restoreName(data.user);
      return { status: 'signed-in', isNewAccount, profile: profileOf(data.user) };
    } catch (failure) {
      setOnboarding(isOnboarding);
      throw failure;
    }
  });
}

/** The auth service writes Google's name over the one that the teacher has chosen here. */
async function restoreName({ user_metadata: metadata }: User): Promise<void> {
  const { fullName, firstName, lastName } = readTeacherProfile(metadata);
  const chosen = composeFullName(firstName, lastName);
  if (chosen !== fullName) await backendClient().auth.updateUser({ data: { full_name: chosen } });
}

/** The auth service's words for an account that has this way in already, other than for somebody else's. */
const OWN_ALREADY = 'Identity is already linked';

const ownSessionId = () => accessTokenSessionId(useSessionStore.getState().session?.access_token);

/** Makes a Google account a second way into the account that is signed in. */
export function linkGoogleIdentity(): Promise<GoogleLinkResult> {
  return withGoogleToken(LINK_TEXTS, {}, async (token) => {
    const before = ownSessionId();
    const { error } = await backendClient().auth.linkIdentity({ provider: 'google', token });
    // Linking gives this phone another session. The one before would stand among the teacher's devices.
    if (before && before !== ownSessionId()) void endSession(before);
    // An earlier try may have got as far as that, though no answer came.
    if (error && error.message !== OWN_ALREADY) return refused(friendlyAuthError(error).message);
    // The session tells of the new way in only once it is renewed.
    await renewLogin();
    return { status: 'linked' };
  });
}

export async function signOutFromGoogle(): Promise<void> {
  if (!isGoogleSignInConfigured) return;
  // The teacher has left ELOM already; at worst the next choice starts with the same account.
  await googleAccounts.signOut().catch(() => {});
}

const SIGN_IN_TEXTS = {
  'not-configured': 'Google sign-in is unavailable right now. Use your email and password instead.',
  'no-token': 'Google sign-in did not complete. Use your email and password instead.',
  'in-progress': 'A sign-in is already in progress.',
  'no-play-services': 'Google Play services are unavailable on this device.',
  'unknown-build': 'Google sign-in is not set up for this build yet. Use your email and password.',
};

const LINK_TEXTS: Record<Reason, string> = {
  'not-configured':
    'Google linking is unavailable in this build. Your existing sign-in still works.',
  'no-token': 'Google did not return a secure identity token. Try again later.',
  'in-progress': 'A Google account action is already in progress.',
  'no-play-services': 'Google Play services are unavailable on this device.',
  'unknown-build': 'Google linking is not configured for this build yet.',
};

type Reason = keyof typeof SIGN_IN_TEXTS;

/** Lines for the developer's log. What a teacher can mend needs none there. */
const SIGN_IN_WARNINGS: Partial<Record<Reason | 'failed', string>> = {
  'not-configured': 'Google sign-in: this build has no EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID.',
  'no-token': 'Google sign-in: no identity token came back.',
  'unknown-build':
    "Google sign-in: Google doesn't know this build. Its project needs an Android client with this package name and the SHA-1 of the signing key, and a web client whose id is EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID.",
  failed: 'Google sign-in failed with the code',
};

const refused = (message: string): GoogleRefusal => ({ status: 'error', message });

/** Has the teacher choose a Google account and goes on with its token. Never fails. */
async function withGoogleToken<Result>(
  texts: Record<Reason, string>,
  warnings: typeof SIGN_IN_WARNINGS,
  goOn: (token: string) => Promise<Result>,
): Promise<Result | GoogleRefusal> {
  const refuse = (reason: Reason) => {
    if (warnings[reason]) console.warn(warnings[reason]);
    return refused(texts[reason]);
  };
  if (!isGoogleSignInConfigured) return refuse('not-configured');
  try {
    const choice = await googleAccounts.choose();
    if (choice.status === 'cancelled') return { status: 'cancelled' };
    if (choice.status !== 'chosen') return refuse(choice.status);
    return choice.idToken ? await goOn(choice.idToken) : refuse('no-token');
  } catch (failure) {
    if (warnings.failed) console.warn(warnings.failed, (failure as { code?: unknown })?.code);
    return refused(friendlyAuthError(failure).message);
  }
}

const firstText = (...values: unknown[]) =>
  values.map((value) => (typeof value === 'string' ? value.trim() : '')).find(Boolean);

function profileOf({ email, user_metadata: metadata }: User): GoogleProfile {
  return {
    email: email ?? '',
    fullName: firstText(metadata?.full_name, metadata?.name) ?? '',
    avatarUrl: firstText(metadata?.avatar_url, metadata?.picture) ?? null,
  };
}
