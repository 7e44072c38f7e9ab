import { randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import Module from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setImmediate } from 'node:timers/promises';
import type { OpenStorage } from '@/platform/database/driver.types';
import { nodeDriver } from '@/platform/database/nodeDriver';

const entries = new Map<string, string>();
const folder = mkdtempSync(join(tmpdir(), 'elom-bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

const openFile = nodeDriver(folder);

/** As on the phone, other work gets on between two statements. */
const openStorage: OpenStorage = async (name) => {
  const { writer } = await openFile(name);
  const later =
    <Given extends unknown[], Answer>(call: (...given: Given) => Promise<Answer>) =>
    async (...given: Given) => {
      await setImmediate();
      return call(...given);
    };
  const { all, run, runAll } = writer;
  return {
    writer: { all: later(all) as typeof all, run: later(run), runAll: later(runAll) },
    reader: null,
  };
};

/** What needs a phone or a browser, as far as the measured code uses it. */
const PHONE: Record<string, unknown> = {
  '@/platform/database/driver': { openStorage },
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

globalThis.WebSocket ??= class {} as never;
