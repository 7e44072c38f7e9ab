import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import { buildSettings } from '@/platform/buildSettings';
import { limitAuthCalls } from '../authCalls';
import { codeVerifierKey } from '../client';
import { secureStoreAdapter } from '../storage/secureStoreAdapter';

let clientsMade = 0;

/**
 * A client for the session that a reset link opens. The session lives in memory alone: it leaves with
 * the app, however that ends, and never opens the account's records.
 */
export function makeRecoveryClient(): SupabaseClient {
  clientsMade += 1;
  const storageKey = `recovery-${clientsMade}`;
  const memory = new Map<string, string>();
  /** The verifier lies where the request for the link has left it. */
  const isVerifier = (key: string) => key === `${storageKey}-code-verifier`;

  return createClient(buildSettings.backendUrl, buildSettings.backendKey, {
    auth: {
      storageKey,
      storage: {
        getItem: (key) =>
          isVerifier(key)
            ? secureStoreAdapter.getItem(codeVerifierKey())
            : (memory.get(key) ?? null),
        setItem: (key, value) => void memory.set(key, value),
        removeItem: async (key) => {
          if (isVerifier(key)) await secureStoreAdapter.removeItem(codeVerifierKey());
          else memory.delete(key);
        },
      },
      persistSession: true,
      autoRefreshToken: false,
      detectSessionInUrl: false,
      flowType: 'pkce',
    },
    global: { fetch: limitAuthCalls(fetch) },
  });
}
