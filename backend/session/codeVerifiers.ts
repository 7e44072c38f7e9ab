import { z } from 'zod';
import { parseJson } from '@/domain/parseJson';
import { secureStore } from '@/platform/secureStore';

const KEY = 'elom.code_verifiers';
const MOST_KEPT = 3;

const verifiersSchema = z.array(z.string()).catch([]);

/** What the code of a reset link may be exchanged with, as the client stores it; the newest first. */
export const readVerifiers = async () =>
  verifiersSchema.parse(parseJson(await secureStore.get(KEY)));

/**
 * Notes what the client sends with a request for a reset link. The client keeps the last one alone, and
 * forgets it when the request fails: but it may fail because an earlier link is on its way, or after one
 * was sent.
 */
export async function noteVerifier(verifier: string): Promise<void> {
  const kept = [verifier, ...(await readVerifiers())].slice(0, MOST_KEPT);
  await secureStore.set(KEY, JSON.stringify(kept));
}

/** Whoever signs in next would be signed out by the reset link of the teacher before. */
export const forgetVerifiers = () => secureStore.delete(KEY);
