import type { SyncOutcome } from '@/domain/sync/syncOutcome';
import { makeFakeClock } from '@/platform/fakeClock';
import type { NetworkReading } from '@/platform/network';
import { database } from '@/records/database';
import { useSyncPrefsStore } from '../sync/syncPrefsStore';
import { startAutomaticSync, stopAutomaticSync } from './automaticSync';
import { INITIAL_CONNECTIVITY, useConnectivityStore } from './connectivityStore';

const mockPhone = {
  network: (_reading: NetworkReading) => {},
  lifecycle: (_active: boolean) => {},
  auth: (_event: string, _session: unknown) => {},
};
jest.mock('@/platform/secureStore', () => ({
  secureStore: { get: async () => null, set: async () => {}, delete: async () => {} },
}));
jest.mock('@/platform/network', () => ({
  subscribeToNetwork: (listener: typeof mockPhone.network) => {
    mockPhone.network = listener;
    return () => {};
  },
}));
jest.mock('@/platform/appLifecycle', () => ({
  appLifecycle: {
    isActive: () => true,
    subscribe: (listener: typeof mockPhone.lifecycle) => {
      mockPhone.lifecycle = listener;
      return () => {};
    },
  },
}));
jest.mock('../client', () => ({
  backendClient: () => ({
    auth: {
      onAuthStateChange: (listener: typeof mockPhone.auth) => {
        mockPhone.auth = listener;
        return { data: { subscription: { unsubscribe: () => {} } } };
      },
    },
  }),
}));

const OWNER = 'teacher';
const SECOND = 1000;
const MINUTE = 60 * SECOND;
const wifi = { connected: true, internetReachable: true, type: 'wifi' };
const synced: SyncOutcome = { status: 'synced' };
const failed = (more: object = {}): SyncOutcome => ({
  status: 'failed',
  message: 'No',
  code: 'network',
  retryable: true,
  ...more,
});

/** A sync engine that notes when it was asked, in seconds, and ends as it is told. */
function startScheduler(firstRunAfter = 0) {
  const clock = makeFakeClock(10 * MINUTE);
  const runs: number[] = [];
  const engine = { outcome: synced, pendingAfter: 0, scans: 0 };
  const pendingOf = (count: number, table = 'attendance') => ({
    pendingCount: count,
    pending: [{ table, label: '', count, created: count, updated: 0, deleted: 0 }],
  });
  useConnectivityStore.setState({
    ...INITIAL_CONNECTIVITY,
    ownerId: OWNER,
    cacheReady: true,
    refreshPending: async () => {
      engine.scans += 1;
    },
    sync: async () => {
      runs.push((clock.now() - 10 * MINUTE) / SECOND);
      useConnectivityStore.setState({ syncing: true });
      const { outcome } = engine;
      useConnectivityStore.setState({ lastOutcome: outcome, ...pendingOf(engine.pendingAfter) });
      useConnectivityStore.setState({ syncing: false });
      return outcome;
    },
  });
  const stop = startAutomaticSync(OWNER, clock, firstRunAfter);
  return { clock, runs, engine, stop, pendingOf };
}

afterEach(stopAutomaticSync);

const editRecords = (note: string) =>
  database.write((block) => block.collection('subjects').create({ name: note }));

test('retries after longer and longer waits, shows when, and then pauses', async () => {
  const { clock, runs, engine } = startScheduler();
  engine.outcome = failed();
  await clock.advance(0);
  expect(useConnectivityStore.getState().retryAt).toBe(clock.now() + 5 * SECOND);
  await clock.advance(60 * MINUTE);
  expect(runs).toEqual([0, 5, 20, 50, 110, 230]);
  expect(useConnectivityStore.getState().retryAt).toBeNull();
});

test('a burst of edits is counted once and sent in one run', async () => {
  const { clock, runs, engine, pendingOf } = startScheduler();
  await clock.advance(MINUTE);
  useConnectivityStore.setState(pendingOf(3));
  for (let edit = 0; edit < 10; edit += 1) {
    await editRecords('Science');
    await clock.advance(10);
  }
  expect(engine.scans).toBe(0);
  await clock.advance(240);
  expect(engine.scans).toBe(1);
  await clock.advance(10 * SECOND);
  expect(runs).toEqual([0, 62.34]);
});

test('the first run can wait, takes along what is saved until then, and can be prevented', async () => {
  const { clock, runs, engine, pendingOf } = startScheduler(3 * SECOND);
  mockPhone.network(wifi);
  useConnectivityStore.setState(pendingOf(1));
  await editRecords('Science');
  await clock.advance(2.9 * SECOND);
  expect(engine.scans).toBe(1);
  expect(runs).toEqual([]);
  await clock.advance(MINUTE);
  expect(runs).toEqual([3]);

  const next = startScheduler(3 * SECOND);
  await next.clock.advance(SECOND);
  stopAutomaticSync();
  await next.clock.advance(MINUTE);
  expect(next.runs).toEqual([]);
});

test.each<[string, () => unknown, number]>([
  [
    'an edit',
    () => {
      useConnectivityStore.setState({ pendingCount: 1 });
      return editRecords('Science');
    },
    4 * SECOND,
  ],
  [
    'the return to the app',
    () => {
      mockPhone.lifecycle(false);
      mockPhone.lifecycle(true);
    },
    4 * SECOND,
  ],
  ['five minutes', () => {}, 5 * MINUTE],
])(
  'after a clock was put back by two hours, %s asks for a run as before',
  async (_case, happen, withinMs) => {
    const { clock, runs } = startScheduler(3 * SECOND);
    await clock.advance(MINUTE);
    clock.putBack(120 * MINUTE);
    await happen();
    await clock.advance(withinMs);
    expect(runs).toHaveLength(2);
  },
);

test('a run that leaves records behind is followed by another, unless they are looks', async () => {
  const { clock, runs, engine, pendingOf } = startScheduler();
  engine.pendingAfter = 2;
  await clock.advance(0);
  engine.pendingAfter = 0;
  await clock.advance(MINUTE);
  expect(runs).toEqual([0, 2]);

  useConnectivityStore.setState({ syncing: true });
  useConnectivityStore.setState(pendingOf(1, 'student_avatar_drafts'));
  useConnectivityStore.setState({ syncing: false });
  await clock.advance(MINUTE);
  expect(runs).toEqual([0, 2]);
});

test('what is saved while a run ends, too late for its last count, goes with another', async () => {
  const { clock, runs, pendingOf } = startScheduler();
  await clock.advance(MINUTE);
  useConnectivityStore.setState({ syncing: true });
  await editRecords('Science');
  useConnectivityStore.setState({ syncing: false, lastOutcome: synced });
  useConnectivityStore.setState(pendingOf(1));
  await clock.advance(3 * SECOND);
  expect(runs).toHaveLength(2);
});

describe('a paused scheduler', () => {
  const pause = async (outcome: SyncOutcome) => {
    const scheduler = startScheduler();
    scheduler.engine.outcome = outcome;
    await scheduler.clock.advance(6 * MINUTE);
    expect(scheduler.runs).toEqual([0]);
    scheduler.engine.outcome = synced;
    return scheduler;
  };
  const session = { user: { id: OWNER } };

  test.each<[string, SyncOutcome, () => unknown]>([
    ['an edit', failed({ retryable: false }), () => editRecords('Science')],
    ['another network', failed({ retryable: false }), () => mockPhone.network(wifi)],
    [
      'Wi-Fi only',
      failed({ retryable: false }),
      () => useSyncPrefsStore.getState().toggle('wifiOnly'),
    ],
    ['new tokens', { status: 'signed-out' }, () => mockPhone.auth('TOKEN_REFRESHED', session)],
    ['a changed user', failed({ retryable: false }), () => mockPhone.auth('USER_UPDATED', session)],
    [
      'the return to the app',
      failed({ retryable: false }),
      () => {
        mockPhone.lifecycle(false);
        mockPhone.lifecycle(true);
      },
    ],
  ])('goes on after %s', async (_case, outcome, happen) => {
    const { clock, runs, pendingOf } = await pause(outcome);
    useConnectivityStore.setState(pendingOf(1));
    await happen();
    await clock.advance(3 * SECOND);
    expect(runs).toHaveLength(2);
  });

  test.each<[string, () => unknown]>([
    ['tokens of a session that was fine', () => mockPhone.auth('TOKEN_REFRESHED', session)],
    ['somebody else’s news', () => mockPhone.auth('USER_UPDATED', { user: { id: 'other' } })],
  ])('stays paused after %s', async (_case, happen) => {
    const { clock, runs } = await pause(failed({ retryable: false }));
    happen();
    await clock.advance(10 * MINUTE);
    expect(runs).toEqual([0]);
  });
});

test('waits while the app is away or the network down, and comes back at once', async () => {
  const { clock, runs, engine } = startScheduler();
  engine.outcome = failed();
  await clock.advance(0);
  mockPhone.lifecycle(false);
  expect(useConnectivityStore.getState().retryAt).toBeNull();
  await clock.advance(10 * MINUTE);
  expect(runs).toEqual([0]);
  engine.outcome = synced;
  mockPhone.lifecycle(true);
  await clock.advance(0);
  expect(runs).toEqual([0, 600]);

  mockPhone.network({ connected: false, internetReachable: false, type: 'none' });
  await clock.advance(10 * MINUTE);
  expect(runs).toHaveLength(2);
  mockPhone.network(wifi);
  await clock.advance(0);
  mockPhone.network(wifi);
  await clock.advance(0);
  mockPhone.network({ ...wifi, type: 'cellular' });
  await clock.advance(0);
  expect(runs).toEqual([0, 600, 1200, 1200]);
});

test('a connection that is lost and comes back during a run asks for one more after it', async () => {
  const { clock, runs } = startScheduler();
  await clock.advance(MINUTE);
  mockPhone.network(wifi);
  await clock.advance(MINUTE);
  const before = runs.length;

  useConnectivityStore.setState({ syncing: true });
  mockPhone.network({ ...wifi, connected: false, internetReachable: false });
  mockPhone.network(wifi);
  await clock.advance(SECOND);
  expect(runs).toHaveLength(before);
  useConnectivityStore.setState({ syncing: false, lastOutcome: synced });
  await clock.advance(MINUTE);
  expect(runs).toHaveLength(before + 1);
});

test('a network that the phone knows nothing of yet neither asks for a run nor prevents one', async () => {
  const { clock, runs } = startScheduler();
  await clock.advance(0);
  mockPhone.network({ connected: null, internetReachable: null, type: 'unknown' });
  expect(useConnectivityStore.getState().networkAvailable).toBeNull();
  await clock.advance(5 * MINUTE);
  expect(runs).toEqual([0, 300]);
});

test('syncs every five minutes, and never again once stopped or for another account', async () => {
  const { clock, runs, stop } = startScheduler();
  await clock.advance(10 * MINUTE);
  expect(runs).toEqual([0, 300, 600]);
  useConnectivityStore.setState({ ownerId: 'other' });
  await clock.advance(10 * MINUTE);
  useConnectivityStore.setState({ ownerId: OWNER });
  stop();
  stop();
  mockPhone.network(wifi);
  await clock.advance(10 * MINUTE);
  expect(runs).toHaveLength(3);
  expect(clock.waiting()).toBe(0);
});
