import { z } from 'zod';
import { parseJson } from '@/domain/parseJson';

const savedAccountSchema = z.object({
  email: z.string().min(1),
  name: z.string().catch(''),
  greeting: z.string().catch(''),
  avatarUri: z.string().nullable().catch(null),
});

/** What the signed-out screens show of an account. */
export type SavedAccount = z.infer<typeof savedAccountSchema>;

/** Reads a stored profile, as an object or as JSON text; none when there is no e-mail in it. */
export function parseSavedAccount(value: unknown): SavedAccount | null {
  const stored = typeof value === 'string' ? parseJson(value) : value;
  return savedAccountSchema.safeParse(stored).data ?? null;
}

/** Whether two e-mail addresses are the same, however they are written. */
export const isSameEmail = (a: string, b: string) =>
  a.trim().toLowerCase() === b.trim().toLowerCase();
