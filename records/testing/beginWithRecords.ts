import type { Session } from '@supabase/supabase-js';
import { useSessionStore } from '@/backend/session/sessionStore';
import { database, type LocalBlock } from '../database';

/** Signs the teacher "me" in, on a phone that has just the records that `fill` adds. */
export async function beginWithRecords(fill: (block: LocalBlock) => Promise<void>): Promise<void> {
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  await database.write(async (block) => {
    await block.reset();
    await fill(block);
  });
}
