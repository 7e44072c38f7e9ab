import { longestWaitDuring, openAccount } from './account';
import type { Benchmark } from './benchmark';

const account = openAccount('big');

const syncYear = async () => (await account).sync();

/** The figures of the Reports page, which are read anew after every save. */
async function readReportsOfYear(): Promise<void> {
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

export const benchmarks: Benchmark[] = [
  {
    name: 'sync of 12 classes × 45 learners × 200 days without a change',
    run: syncYear,
    runs: 5,
    limit: 4000,
  },
  {
    name: 'longest wait of a save during such a sync',
    run: () => longestWaitDuring(syncYear),
    runs: 5,
    limit: 150,
  },
  { name: 'reports of 12 classes × 45 learners × 200 days', run: readReportsOfYear },
  {
    name: 'longest wait of a save while they are read',
    run: () => longestWaitDuring(readReportsOfYear),
    limit: 100,
  },
];
