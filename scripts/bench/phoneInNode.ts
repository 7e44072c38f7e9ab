import { randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import Module from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expoSqlite } from './expoSqlite';

const entries = new Map<string, string>();
const folder = mkdtempSync(join(tmpdir(), 'elom-bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

/** What needs a phone or a browser, as far as the measured code uses it. */
const PHONE: Record<string, unknown> = {
  'expo-sqlite': expoSqlite(folder),
  'expo-file-system': { Paths: { availableDiskSpace: 10e9 } },
  '@/platform/uuid': { randomUuid: randomUUID },
  '@/platform/signInCrypto': { installSignInCrypto: () => {} },
  '@/platform/appLifecycle': { appLifecycle: { isActive: () => true, subscribe: () => () => {} } },
  '@/platform/screenFocus': {},
  '@/platform/network': {
    readNetwork: async () => ({ connected: true, internetReachable: true, type: 'wifi' }),
  },
  '@/platform/secureStore': {
    secureStore: {
      get: async (key: string) => entries.get(key) ?? null,
      set: async (key: string, value: string) => void entries.set(key, value),
      delete: async (key: string) => void entries.delete(key),
    },
  },
};

type Load = (request: string, ...rest: unknown[]) => unknown;
const loader = Module as unknown as { _load: Load };
const load = loader._load;

/** From here on, modules that are loaded find the phone's facilities in Node. */
loader._load = (request, ...rest) => PHONE[request] ?? load(request, ...rest);

const { fetch } = globalThis;

/** The phone takes an answer in as fast as it comes: what nobody has read yet stays in memory. */
globalThis.fetch = async (input, init) => {
  const answer = await fetch(input, init);
  const { body } = answer;
  if (!body) return answer;
  const arrived = new ReadableStream({
    async start(controller) {
      for await (const part of body) controller.enqueue(part);
      controller.close();
    },
  });
  return new Response(arrived, answer);
};

globalThis.WebSocket ??= class {} as never;
