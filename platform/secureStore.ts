import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { systemClock } from './clock';
import type { SecureStore } from './secureStore.types';

/** Entries with a key of their own in the phone's key store, for when the usual one is broken. */
const SPARE = { keychainService: 'elom-spare' };

const SECOND_TRY_MS = 250;

/**
 * A value that the phone can't decrypt counts as missing, or nobody could sign in any more. It stays
 * until it is overwritten: the key store may recover.
 */
async function read(key: string, options = {}): Promise<string | null> {
  try {
    return await getItemAsync(key, options);
  } catch {
    await new Promise<void>((resolve) => systemClock.after(SECOND_TRY_MS, resolve));
    return getItemAsync(key, options).catch(() => null);
  }
}

/** The phone's encrypted key-value store. Keys hold letters, digits, ".", "-" and "_". */
export const secureStore: SecureStore = {
  get: async (key) => (await read(key)) ?? read(key, SPARE),

  // Afterwards the value stands in one place, or an old one might come back.
  set: async (key, value) => {
    try {
      await setItemAsync(key, value);
    } catch {
      await setItemAsync(key, value, SPARE);
      await deleteItemAsync(key);
      return;
    }
    await deleteItemAsync(key, SPARE);
  },

  delete: async (key) => {
    await Promise.all([deleteItemAsync(key), deleteItemAsync(key, SPARE)]);
  },
};
