import { randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import Module from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { nodeDriver } from '@/platform/database/nodeDriver';

const entries = new Map<string, string>();
const folder = mkdtempSync(join(tmpdir(), 'elom-bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

/** What needs a phone or a browser, as far as the measured code uses it. */
const PHONE: Record<string, unknown> = {
  '@/platform/database/driver': { openStorage: nodeDriver(folder) },
  '@/platform/uuid': { randomUuid: randomUUID },
  '@/platform/signInCrypto': { installSignInCrypto: () => {} },
  '@/platform/appLifecycle': {},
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

globalThis.WebSocket ??= class {} as never;
