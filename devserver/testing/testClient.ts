import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import DEMO_ACCOUNT from '../demoAccount.json';

/** The app's own client library, with a phone's storage of its own. */
export function makeClient(url: string): SupabaseClient {
  const stored = new Map<string, string>();
  return createClient(url, 'local-development-key', {
    auth: {
      flowType: 'pkce',
      autoRefreshToken: false,
      detectSessionInUrl: false,
      storage: {
        getItem: (key) => stored.get(key) ?? null,
        setItem: (key, value) => void stored.set(key, value),
        removeItem: (key) => void stored.delete(key),
      },
    },
  });
}

export async function makeTeacherClient(url: string): Promise<SupabaseClient> {
  const client = makeClient(url);
  const { error } = await client.auth.signInWithPassword(DEMO_ACCOUNT);
  if (error) throw error;
  return client;
}
