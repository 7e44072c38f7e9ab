import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import { appLifecycle } from '@/platform/appLifecycle';
import { buildSettings } from '@/platform/buildSettings';
import { installSignInCrypto } from '@/platform/signInCrypto';
import { limitAuthCalls } from './authCalls';
import { noticeEndedLogins } from './endedLogins';
import { noticeRenewals } from './renewals';
import { forgetVerifiers, noteVerifier } from './session/codeVerifiers';
import { isLoginRefused, useSessionStore } from './session/sessionStore';
import { secureStoreAdapter } from './storage/secureStoreAdapter';
import { countFromArrival } from './tokenLife';
import { fetchWithUnreadSnapshot } from './unreadSnapshot';

/** Where the e-mail that confirms a new address leads back to. */
export const AUTH_CALLBACK_URL = 'elom://auth-callback';

/** Where the e-mail that resets a password leads back to. */
export const PASSWORD_RESET_URL = 'elom://reset-password';

/** The client keeps the login session under this key. */
export function sessionStorageKey(): string {
  const [project] = new URL(buildSettings.backendUrl).hostname.split('.');
  return `sb-${project}-auth-token`;
}

/** Under this name it keeps what a mailed link's code can't be exchanged without. */
export const codeVerifierKey = () => `${sessionStorageKey()}-code-verifier`;

/**
 * The client would take a login that was refused off the phone at once. The app does that when it closes
 * it: ended earlier, it would ask for a password, which nobody can check without a connection.
 */
async function removeItem(key: string): Promise<void> {
  const isKept = key === sessionStorageKey() && isLoginRefused(useSessionStore.getState());
  if (!isKept) await secureStoreAdapter.removeItem(key);
}

async function setItem(key: string, value: string): Promise<void> {
  // With its own, the link to a new address would put the account in place of the next teacher's.
  const isOfReset = key === codeVerifierKey() && value.includes('/recovery');
  // Where it can't be noted, the last link still works.
  if (isOfReset) await noteVerifier(value).catch(() => undefined);
  if (key === sessionStorageKey()) await forgetVerifiers().catch(() => undefined);
  await secureStoreAdapter.setItem(key, value);
}

let client: SupabaseClient | null = null;

function connect(): SupabaseClient {
  installSignInCrypto();
  return createClient(buildSettings.backendUrl, buildSettings.backendKey, {
    auth: {
      storage: { ...secureStoreAdapter, setItem, removeItem },
      storageKey: sessionStorageKey(),
      persistSession: true,
      autoRefreshToken: true,
      detectSessionInUrl: false,
      flowType: 'pkce',
    },
    global: {
      fetch: countFromArrival(
        noticeEndedLogins(noticeRenewals(limitAuthCalls(fetchWithUnreadSnapshot))),
      ),
    },
  });
}

/** The one client of the hosted backend, made at its first use. */
export function backendClient(): SupabaseClient {
  client ??= connect();
  return client;
}

/** Refreshes the login's tokens only while the teacher has the app before them. */
export function refreshTokensInForeground(): () => void {
  const follow = (isActive: boolean) => {
    const { auth } = backendClient();
    void (isActive ? auth.startAutoRefresh() : auth.stopAutoRefresh());
  };
  const stopFollowing = appLifecycle.subscribe(follow);
  if (appLifecycle.isActive()) follow(true);
  return stopFollowing;
}
