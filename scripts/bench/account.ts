/*
 * Gives benchmarks a real backend with a signed-in teacher, and a way to see how long saves are
 * held up by other work. `openAccount` has to come first: it sets the backend's address and only
 * then loads the modules that talk to it.
 */
import './phoneInNode';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import type { Seed } from '@/devserver/seeds/seed';
import { startBackend } from '../servers.mjs';

/** Signs the teacher of that seed in and gives the operation that syncs once. */
export async function openAccount(seed: Seed) {
  const data = mkdtempSync(join(tmpdir(), 'elom-bench-'));
  const { url } = await startBackend({ port: 0, seed, data, fresh: true, onLine: () => {} });
  // Exit handlers cannot wait for a promise, hence the synchronous removal.
  process.on('exit', () => rmSync(data, { recursive: true }));
  process.env.EXPO_PUBLIC_BACKEND_URL = url;
  // Required here because an import at the top would load the client before the address is known.
  const { backendClient } = require('@/backend/client') as typeof import('@/backend/client');
  const { runSync } = require('@/backend/sync/runSync') as typeof import('@/backend/sync/runSync');
  const { data: signedIn, error } = await backendClient().auth.signInWithPassword(DEMO_ACCOUNT);
  if (error) throw error;
  const teacherId = signedIn.user.id;

  async function sync() {
    const outcome = await runSync(teacherId);
    if (outcome.status !== 'synced') throw new Error(JSON.stringify(outcome));
    return outcome;
  }
  return { teacherId, sync };
}

/** The longest that a save waits meanwhile: the time from the end of one to that of the next. */
export async function longestWaitDuring(work: () => Promise<unknown>): Promise<number> {
  const { database } = require('@/records/database') as typeof import('@/records/database');
  let isRunning = true;
  const running = work().finally(() => {
    isRunning = false;
  });
  let longest = 0;
  let last = performance.now();
  while (isRunning) {
    // Empty writes follow one another as long as the work runs. If they end at 10, 14 and 90 ms,
    // the longest wait is 76.
    await database.write(async () => {});
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  }
  await running;
  return longest;
}
