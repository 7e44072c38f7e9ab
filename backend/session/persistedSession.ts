import type { Session } from '@supabase/supabase-js';
import { z } from 'zod';
import { parseJson } from '@/domain/parseJson';
import { sessionStorageKey } from '../client';
import { secureStoreAdapter } from '../storage/secureStoreAdapter';

const sessionSchema = z.looseObject({
  access_token: z.string().min(1),
  refresh_token: z.string().min(1),
  user: z.looseObject({ id: z.string().min(1) }),
});

/** An expired session is still one: its tokens are refreshed once the server can be reached. */
export function parsePersistedSession(text: string | null): Session | null {
  const session = parseJson(text);
  return sessionSchema.safeParse(session).success ? (session as Session) : null;
}

/** Reads the session that the phone keeps, without asking the server. */
export async function readPersistedSessionSnapshot(): Promise<Session | null> {
  return parsePersistedSession(await secureStoreAdapter.getItem(sessionStorageKey()));
}
