import './phoneInNode';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import DEMO_ACCOUNT from '@/devserver/demoAccount.json';
import { startBackend } from '../servers.mjs';
import type { Benchmark } from './benchmark';

/** Signs the teacher of the big account in and gives the operation that syncs once. */
async function openBigAccount() {
  const data = mkdtempSync(join(tmpdir(), 'elom-bench-'));
  const { url } = await startBackend({ port: 0, seed: 'big', data, fresh: true, onLine: () => {} });
  process.on('exit', () => rmSync(data, { recursive: true }));
  process.env.EXPO_PUBLIC_BACKEND_URL = url;
  const { backendClient } = require('@/backend/client') as typeof import('@/backend/client');
  const { runSync } = require('@/backend/sync/runSync') as typeof import('@/backend/sync/runSync');
  const { data: signedIn, error } = await backendClient().auth.signInWithPassword(DEMO_ACCOUNT);
  if (error) throw error;
  const teacherId = signedIn.user.id;
  return { teacherId, sync: () => runSync(teacherId) };
}

let account: ReturnType<typeof openBigAccount> | undefined;

async function syncBigAccount(): Promise<void> {
  account ??= openBigAccount();
  const { sync } = await account;
  const outcome = await sync();
  if (outcome.status !== 'synced') throw new Error(JSON.stringify(outcome));
}

/** The figures of the Reports page, which are read anew after every save. */
async function readReportsOfYear(): Promise<void> {
  account ??= openBigAccount();
  const { teacherId } = await account;
  const { database } = require('@/records/database') as typeof import('@/records/database');
  const { useSessionStore } =
    require('@/backend/session/sessionStore') as typeof import('@/backend/session/sessionStore');
  const { readReports } =
    require('@/features/reports/summary/readReports') as typeof import('@/features/reports/summary/readReports');
  const { clearQueryCache } =
    require('@/records/queries/queryCache') as typeof import('@/records/queries/queryCache');
  useSessionStore.setState({ session: { user: { id: teacherId } } as never });
  // What was read before would be taken as it is.
  clearQueryCache();
  const [school] = await database.collection('schools').where({ isPersonal: true }).fetch();
  const { marksRecorded, graded } = await readReports(teacherId, 1, school?.id ?? '');
  if (marksRecorded < 100_000 || graded === 0) throw new Error('The reports are incomplete.');
}

/** The longest that a save waits meanwhile: the time from the end of one to that of the next. */
async function longestWaitDuring(work: () => Promise<void>): Promise<number> {
  const { database } = require('@/records/database') as typeof import('@/records/database');
  let isRunning = true;
  const running = work().finally(() => {
    isRunning = false;
  });
  let longest = 0;
  let last = performance.now();
  while (isRunning) {
    await database.write(async () => {});
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  }
  await running;
  return longest;
}

export const benchmarks: Benchmark[] = [
  {
    name: 'sync of 12 classes × 45 learners × 200 days without a change',
    run: syncBigAccount,
    runs: 5,
    limitMs: 4000,
  },
  {
    name: 'longest wait of a save during such a sync',
    run: () => longestWaitDuring(syncBigAccount),
    runs: 5,
    limitMs: 150,
  },
  { name: 'reports of 12 classes × 45 learners × 200 days', run: readReportsOfYear },
  {
    name: 'longest wait of a save while they are read',
    run: () => longestWaitDuring(readReportsOfYear),
    limitMs: 100,
  },
];
