import * as supabase from '@supabase/supabase-js';
import * as zod from 'zod';
import * as zustand from 'zustand';
import { type Clock, systemClock } from '@/platform/clock';
import { compiledSettings } from '@/platform/compiledSettings';
import type { Connection, Connections, OpenStorage } from '@/platform/database/driver.types';
import { nodeDriver } from '@/platform/database/nodeDriver';
import type { NetworkReading } from '@/platform/network';
import { makeNotificationTray } from '@/platform/notificationTray';

type Modules = typeof import('./phoneModules');

/** What outlives the app on a phone, and what the phone tells it. */
export type PhoneStorage = {
  secureEntries: Map<string, string>;
  databases: Map<string, Promise<Connections>>;
  network: NetworkReading;
  /** How far the phone's clock is ahead of the real time. */
  clockAheadMs: number;
};

export const newPhoneStorage = (): PhoneStorage => ({
  secureEntries: new Map(),
  databases: new Map(),
  network: { connected: true, internetReachable: true, type: 'wifi' },
  clockAheadMs: 0,
});

const driver = nodeDriver();

/** Storage that a dead app can't write to any more. */
function storageOf({ databases }: PhoneStorage, isDead: () => boolean): OpenStorage {
  const never = new Promise<never>(() => {});
  return async (name) => {
    const opening = databases.get(name) ?? driver(name);
    databases.set(name, opening);
    const { writer } = await opening;
    const guarded = new Proxy(writer, {
      get(connection, member: keyof Connection) {
        const call = connection[member] as (...given: unknown[]) => unknown;
        return (...given: unknown[]) => (isDead() ? never : call(...given));
      },
    });
    return { writer: guarded, reader: null };
  };
}

/** A clock whose timers end with the app that set them. */
function makeMortalClock(storage: PhoneStorage) {
  const endings = new Set<() => void>();
  const remember = (cancel: () => void) => {
    endings.add(cancel);
    return () => {
      endings.delete(cancel);
      cancel();
    };
  };
  const clock: Clock = {
    now: () => systemClock.now() + storage.clockAheadMs,
    after: (delayMs, run) => remember(systemClock.after(delayMs, run)),
    every: (intervalMs, run) => remember(systemClock.every(intervalMs, run)),
    nextFrame: (run) => remember(systemClock.nextFrame(run)),
  };
  return {
    clock,
    end: () => {
      for (const cancel of endings) cancel();
    },
  };
}

/**
 * Starts the app on a phone: its own copy of every module of ours, so that several phones can run in
 * one test and each can be started again.
 */
export function startPhone(storage: PhoneStorage, backendUrl: string) {
  let isDead = false;
  const { clock, end } = makeMortalClock(storage);
  let modules: Modules | undefined;
  jest.isolateModules(() => {
    // Packages keep nothing of a phone, and take long to load.
    jest.doMock('@supabase/supabase-js', () => supabase);
    jest.doMock('zod', () => zod);
    jest.doMock('zustand', () => zustand);
    jest.doMock('@/platform/buildSettings', () => ({
      buildSettings: { ...compiledSettings, backendUrl },
    }));
    jest.doMock('@/platform/secureStore', () => ({
      secureStore: {
        get: async (key: string) => storage.secureEntries.get(key) ?? null,
        set: async (key: string, value: string) => void storage.secureEntries.set(key, value),
        delete: async (key: string) => void storage.secureEntries.delete(key),
      },
    }));
    jest.doMock('@/platform/clock', () => ({ systemClock: clock }));
    jest.doMock('@/platform/signInCrypto', () => ({ installSignInCrypto: () => {} }));
    jest.doMock('@/platform/appLifecycle', () => ({
      appLifecycle: { isActive: () => true, subscribe: () => () => {} },
    }));
    jest.doMock('@/platform/network', () => ({
      readNetwork: async () => storage.network,
      subscribeToNetwork: () => () => {},
    }));
    jest.doMock('@/platform/database/driver', () => ({
      openStorage: storageOf(storage, () => isDead),
    }));
    const { notifications } = makeNotificationTray();
    jest.doMock('@/platform/notifications', () => ({ notifications }));
    modules = require('./phoneModules') as Modules;
  });
  if (!modules) throw new Error('The modules of the phone were not loaded.');
  return {
    ...modules,
    /** Ends the app where it stands, as the phone does when it needs the memory. */
    async kill() {
      isDead = true;
      end();
      void modules?.backendClient().auth.stopAutoRefresh();
      for (const opening of storage.databases.values()) {
        const { writer } = await opening;
        // A closed connection takes back what it had begun, and what is temporary goes.
        await writer.run('ROLLBACK').catch(() => 0);
        const temporary = await writer.all<{ type: string; name: string }>(
          "SELECT type, name FROM temp.sqlite_master WHERE type IN ('trigger', 'table') ORDER BY type DESC",
        );
        for (const { type, name } of temporary) await writer.run(`DROP ${type} temp.${name}`);
      }
    },
  };
}

export type Phone = ReturnType<typeof startPhone>;
