import * as supabase from '@supabase/supabase-js';
import * as zod from 'zod';
import * as zustand from 'zustand';
import { type Clock, systemClock } from '@/platform/clock';
import { compiledSettings } from '@/platform/compiledSettings';
import { makeNotificationTray } from '@/platform/notificationTray';
import { type PhoneStorage, storageInUse } from './phoneStorage';

type Modules = typeof import('./phoneModules');

/** A clock whose timers end with the app that set them. */
function makeMortalClock(storage: PhoneStorage) {
  const endings = new Set<() => void>();
  let isOver = false;
  const remember = (cancel: () => void) => {
    // What is left of a dead app may still set timers.
    if (isOver) cancel();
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
      isOver = true;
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
  const { openStorage, secureStore } = storageInUse(storage, () => isDead);
  let modules: Modules | undefined;
  jest.isolateModules(() => {
    // Packages keep nothing of a phone, and take long to load.
    jest.doMock('@supabase/supabase-js', () => supabase);
    jest.doMock('zod', () => zod);
    jest.doMock('zustand', () => zustand);
    jest.doMock('@/platform/buildSettings', () => ({
      buildSettings: { ...compiledSettings, backendUrl },
    }));
    jest.doMock('@/platform/secureStore', () => ({ secureStore }));
    jest.doMock('@/platform/clock', () => ({ systemClock: clock }));
    jest.doMock('@/platform/signInCrypto', () => ({ installSignInCrypto: () => {} }));
    jest.doMock('@/platform/appLifecycle', () => ({
      appLifecycle: { isActive: () => true, subscribe: () => () => {} },
    }));
    jest.doMock('@/platform/network', () => ({
      readNetwork: async () => storage.network,
      subscribeToNetwork: () => () => {},
    }));
    jest.doMock('@/platform/database/driver', () => ({ openStorage }));
    const { notifications } = makeNotificationTray();
    jest.doMock('@/platform/notifications', () => ({ notifications }));
    modules = require('./phoneModules') as Modules;
  });
  if (!modules) throw new Error('The modules of the phone were not loaded.');
  return {
    ...modules,
    /** Ends the app where it stands, as the phone does when it needs the memory. */
    async kill() {
      if (isDead) return;
      isDead = true;
      end();
      void modules?.backendClient().auth.stopAutoRefresh();
      await storage.databases.cutOff();
    },
  };
}

export type Phone = ReturnType<typeof startPhone>;
