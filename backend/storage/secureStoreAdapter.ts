import { systemClock } from '@/platform/clock';
import { secureStore } from '@/platform/secureStore';
import {
  makeSecureStoreChunkMarker,
  parseSecureStoreChunkMarker,
  type SecureStoreChunkMarker,
  secureStoreChunkKey,
} from './chunkMarker';
import { splitSecureStoreValue } from './splitValue';

let writesInThisProcess = 0;

function nextGeneration(): string {
  writesInThisProcess += 1;
  return `${systemClock.now().toString(36)}-${writesInThisProcess.toString(36)}`;
}

async function readMarker(key: string): Promise<SecureStoreChunkMarker | null> {
  const text = await secureStore.get(key);
  return text === null ? null : parseSecureStoreChunkMarker(text);
}

async function deleteChunks(key: string, marker: SecureStoreChunkMarker | null): Promise<void> {
  for (let index = 0; index < (marker?.count ?? 0); index += 1) {
    if (marker) await secureStore.delete(secureStoreChunkKey(key, marker, index));
  }
}

async function readValue(key: string): Promise<string | null> {
  const text = await secureStore.get(key);
  const marker = text === null ? null : parseSecureStoreChunkMarker(text);
  if (!marker) return text;

  const chunks: string[] = [];
  for (let index = 0; index < marker.count; index += 1) {
    const chunk = await secureStore.get(secureStoreChunkKey(key, marker, index));
    if (chunk === null) return null;
    chunks.push(chunk);
  }
  return chunks.join('');
}

async function writeValue(key: string, value: string): Promise<void> {
  const oldMarker = await readMarker(key);
  const chunks = splitSecureStoreValue(value);
  if (chunks.length === 1) {
    await secureStore.set(key, value);
  } else {
    const marker = { version: 2, generation: nextGeneration(), count: chunks.length } as const;
    for (const [index, chunk] of chunks.entries()) {
      await secureStore.set(secureStoreChunkKey(key, marker, index), chunk);
    }
    // The marker comes last, so the old value stays readable until the new one is complete.
    await secureStore.set(key, makeSecureStoreChunkMarker(marker.generation, marker.count));
  }
  await deleteChunks(key, oldMarker);
}

/** Values that are there, by key: the phone decrypts each chunk anew for every read. */
const known = new Map<string, Promise<string | null>>();

/** The secure store for values of any length: the login session is too long for one entry. */
export const secureStoreAdapter = {
  async getItem(key: string): Promise<string | null> {
    const reading = known.get(key) ?? readValue(key);
    known.set(key, reading);
    const value = await reading.catch(() => null);
    // A store that fails or is still locked may have the value next time.
    if (value === null && known.get(key) === reading) known.delete(key);
    return reading;
  },

  async setItem(key: string, value: string): Promise<void> {
    try {
      await writeValue(key, value);
      known.set(key, Promise.resolve(value));
    } catch (error) {
      known.delete(key);
      throw error;
    }
  },

  async removeItem(key: string): Promise<void> {
    try {
      const oldMarker = await readMarker(key);
      await secureStore.delete(key);
      await deleteChunks(key, oldMarker);
    } finally {
      known.delete(key);
    }
  },
};
