/*
 * Runs the connectivity store on phones of a school that is opened afresh for each test. The tests
 * follow what a sync run leaves in the store and in storage, what is answered without a run, and
 * how resets and simultaneous requests are kept apart. The store has to be prepared for an owner
 * before sync does a run.
 */
import { addClass } from '../testing/classroom';
import { openSchool, type School } from '../testing/school';

jest.setTimeout(60_000);

let school: School;
beforeEach(async () => {
  school = await openSchool();
});
afterEach(() => school.close());

async function preparedPhone() {
  const phone = await school.startPhone();
  const store = phone.useConnectivityStore.getState;
  await store().prepare(phone.ownerId);
  return { phone, store };
}

test('keeps the counts, the outcome and the last eight runs, also for the next start', async () => {
  const { phone, store } = await preparedPhone();
  expect(store()).toMatchObject({ cacheReady: false, scanning: false, lastOutcome: null });
  const outcomes = await Promise.all([store().sync(), store().sync()]);
  // The second call joins the first run, so both get the very same object and the history grows by
  // one entry.
  expect(outcomes[0]).toBe(outcomes[1]);
  expect(store()).toMatchObject({ cacheReady: true, syncing: false, progress: null });
  expect(store().history).toHaveLength(1);

  await addClass(phone, 2);
  await store().refreshPending();
  expect(store().pendingCount).toBe(8);
  expect(store().pending.map(({ label, count }) => `${count} ${label}`)).toEqual([
    '2 students',
    '2 enrolments',
    '1 grade level',
    '1 section',
    '1 subject',
    '1 class',
  ]);
  // With the first run this makes nine, of which the history keeps eight.
  for (let run = 0; run < 8; run += 1) await store().sync();
  expect(store().pendingCount).toBe(0);
  expect(store().history).toHaveLength(8);

  await phone.kill();
  const again = await school.startPhone(phone.storage);
  const restarted = again.useConnectivityStore.getState;
  await restarted().prepare(again.ownerId);
  // prepare takes the outcome from the newest stored entry; that run had nothing left to upload.
  expect(restarted().lastOutcome).toMatchObject({ status: 'synced', uploaded: 0 });
  expect(restarted().lastSyncedAt).toBe(store().lastSyncedAt);

  // A negative count fails the schema, and the whole list then reads as empty.
  await again.database.keyValues.set('elom_sync_history_v1', [
    { ...store().history[0], downloaded: -1 },
  ]);
  restarted().reset();
  await restarted().prepare(again.ownerId);
  expect(restarted().history).toEqual([]);
});

test('answers without a run while no account is open or the network is down', async () => {
  const phone = await school.startPhone();
  const store = phone.useConnectivityStore.getState;
  expect(await store().sync()).toEqual({ status: 'signed-out' });
  // Signed-out is only answered, whereas offline below is also stored as the last outcome, yet
  // makes no history entry.
  expect(store().lastOutcome).toBeNull();
  await store().prepare(phone.ownerId);
  store().setNetworkAvailable(false);
  expect(await store().sync()).toEqual({ status: 'offline' });
  expect(store()).toMatchObject({ lastOutcome: { status: 'offline' }, history: [] });
});

test('a reset in the middle of a run leaves the next account alone', async () => {
  const { phone, store } = await preparedPhone();
  const running = store().sync();
  store().reset();
  await store().prepare('next');
  // Whoever asked for the run still gets its outcome, though nothing of it reaches the store.
  expect(await running).toMatchObject({ status: 'synced' });
  expect(store()).toMatchObject({
    ownerId: 'next',
    syncing: false,
    history: [],
    lastOutcome: null,
  });
  phone.useConnectivityStore.setState({ ownerId: phone.ownerId });
});

test('however many ask during a count, one more count follows', async () => {
  const { phone, store } = await preparedPhone();
  let counts = 0;
  phone.useConnectivityStore.subscribe((state, previous) => {
    if (state.pending !== previous.pending) counts += 1;
  });
  const refresh = () => store().refreshPending();
  const first = refresh();
  await Promise.all([first, refresh(), refresh(), refresh(), refresh(), refresh()]);
  // The first call counts at once; the five others set one shared flag, which makes a single
  // further count: 1 + 1 = 2.
  expect(counts).toBe(2);
});
