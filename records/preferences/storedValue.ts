import { secureStore } from '@/platform/secureStore';

/** The parsed value under a key; none when it is missing or can't be read. */
export async function readStoredJson(key: string): Promise<unknown> {
  try {
    return JSON.parse((await secureStore.get(key)) ?? 'null');
  } catch {
    // A choice that can't be read is a choice not made.
    return null;
  }
}

export async function forgetStored(key: string): Promise<void> {
  // A key that stays behind holds a preference, nothing of the records.
  await secureStore.delete(key).catch(() => undefined);
}
