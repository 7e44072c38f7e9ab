import { longestWaitDuring, openAccount } from './account';
import type { Benchmark } from './benchmark';

const account = openAccount('big4');
let idleBytes = 0;
let longestWaitMs = 0;

async function syncFourYears(): Promise<void> {
  const { sync } = await account;
  idleBytes ||= process.memoryUsage.rss();
  longestWaitMs = await longestWaitDuring(async () => {
    const { downloaded = 0 } = await sync();
    if (downloaded < 500_000) throw new Error('These are no four years of records.');
  });
}

/** The most that the process ever held, the first download included. */
const peakBytes = () => process.resourceUsage().maxRSS * 1024;

export const benchmarks: Benchmark[] = [
  {
    name: 'sync of four such years without a change, with saves meanwhile',
    run: syncFourYears,
    runs: 1,
    limit: 13_000,
  },
  {
    name: 'longest wait of such a save',
    run: () => longestWaitMs,
    runs: 1,
    limit: 700,
  },
  {
    name: 'memory that these syncs took above the idle app',
    run: () => (peakBytes() - idleBytes) / 1e6,
    runs: 1,
    unit: 'MB',
    limit: 400,
  },
];
