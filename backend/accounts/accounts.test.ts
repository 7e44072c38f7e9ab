/*
 * Runs the app against a test school to see what becomes of local data when teachers share a
 * phone. Each test gets a fresh school, phone storage and app, and a colleague who has signed up
 * but not signed in. The tests then sign accounts in and out in turn and compare three things: the
 * account registry in the secure store, the rows in the open database and what a sync uploads.
 * Storage outlives the app, which lets a test start the app again on the same phone.
 */
import demoAccount from '@/devserver/demoAccount.json';
import { addClass } from '../testing/classroom';
import { newPhoneStorage, type PhoneStorage } from '../testing/phoneStorage';
import { openSchool, type School } from '../testing/school';
import { type App, openApp } from '../testing/signedInApp';
import { type Credentials, signUpTeacher } from '../testing/teacherAccounts';

// Jest's own limit of five seconds is short for tests that open a school and go through several
// sign-ins and syncs.
jest.setTimeout(60_000);

let school: School;
let storage: PhoneStorage;
let app: App;
let colleague: Credentials;
beforeEach(async () => {
  school = await openSchool();
  storage = newPhoneStorage();
  app = await openApp(school, storage);
  colleague = await signUpTeacher(school, 'colleague@elom.example');
});
afterEach(() => school.close());

/**
 * Read afresh on each call, so it shows the store as it is now. Without an entry it gives null,
 * and records then throws.
 */
const registry = () => JSON.parse(storage.secureEntries.get('elom.accounts_v1') ?? 'null');
const records = () => registry().accounts;

/**
 * The sync comes before the class is added and none follows, so the class stays unsent. The tests
 * below count it as 8 unsent, with 2 students.
 */
async function recordOffline() {
  await app.sync();
  await addClass({ database: app.database, ownerId: app.userId() }, 2);
}

test('unsent work is sealed while a colleague signs in, who sees none of it, and is back later', async () => {
  const ownerId = await app.signIn(demoAccount);
  expect(app.currentDatabaseName()).toBe('');
  expect(storage.secureEntries.get('elom.local_data_owner')).toBe(ownerId);
  await recordOffline();
  // Switched on so that the colleague's false further down proves that preferences do not pass
  // from one account to the next.
  app.useSyncPrefsStore.getState().toggle('wifiOnly');
  await app.signOut();
  expect(registry()).toMatchObject({ active: null, prefsOwner: ownerId });
  // For arrays toMatchObject compares the length too, so this also says that the phone knows just
  // one account.
  expect(records()).toMatchObject([{ id: ownerId, sealed: true, unsent: 8 }]);

  const colleagueId = await app.signIn(colleague);
  expect(app.currentDatabaseName()).toBe(app.accountDatabaseName(colleagueId));
  expect(app.useSyncPrefsStore.getState().wifiOnly).toBe(false);
  await app.sync();
  expect(await app.database.collection('students').count()).toBe(0);
  expect(app.useConnectivityStore.getState().pendingCount).toBe(0);
  await app.signOut();
  expect(records()).toMatchObject([{ sealed: true }, { sealed: false, unsent: 0 }]);
  // Two accounts are on the list now, so no single one is named and the chooser is asked for.
  expect(await app.savedAccounts.readReturningAccount()).toEqual({
    account: null,
    preservedWork: true,
    loginEnded: false,
    chooser: true,
  });

  await app.signIn(demoAccount);
  // Counted before the sync, so the two students come from the phone and not from the school.
  expect(await app.database.collection('students').count()).toBe(2);
  expect(await app.sync()).toMatchObject({ status: 'synced', uploaded: 8 });
  await app.signOut();
  // The empty object matches whatever the colleague's record holds, but keeps the length at two.
  expect(records()).toMatchObject([{ sealed: false, unsent: 0 }, {}]);
  expect(await app.database.collection('students').count()).toBe(0);
});

test('marks not saved yet stay with their account, through the turn of a colleague', async () => {
  const { useAttendanceDraft, registerDraft, keptDrafts } = app;
  const key = 'math:2026-09-14';
  const unsaved = () => keptDrafts.recallDraft(registerDraft, key)?.marks;
  await app.signIn(demoAccount);
  await app.sync();
  useAttendanceDraft.getState().hydrate(key, {}, {}, ['learner']);
  useAttendanceDraft.getState().setMark('learner', 'late');
  // The state is read again here, after setMark, so that the kept draft holds the new mark.
  keptDrafts.keepDraft(registerDraft, key, useAttendanceDraft.getState());
  await app.signOut();
  // After the sync only the draft is left. It seals the account, but unsent is null instead of a
  // count.
  expect(records()).toMatchObject([{ sealed: true, unsent: null }]);

  await app.signIn(colleague);
  expect([useAttendanceDraft.getState().marks, unsaved()]).toEqual([{}, undefined]);
  await app.signOut();
  await app.signIn(demoAccount);
  expect(unsaved()).toEqual({ learner: 'late' });

  // Arming the erase makes this sign-out drop the draft that the one before had kept.
  app.accounts.armSignOutErase();
  await app.signOut();
  await app.signIn(demoAccount);
  expect(unsaved()).toBeUndefined();
});

test('an account that the app was closing when it ended is closed by the next start', async () => {
  await app.signIn(demoAccount);
  await recordOffline();
  // Signs out through the client instead of the app's own sign-out, and the app is killed right
  // after. The record is then still unsealed, which is the state the next start has to repair.
  await app.backendClient().auth.signOut({ scope: 'local' });
  await app.kill();
  expect(records()).toMatchObject([{ sealed: false }]);

  app = await openApp(school, storage);
  // Gives the closing that the start sets off time to finish before the list is read.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(await app.savedAccounts.listSavedAccounts()).toMatchObject([{ sealed: true, unsent: 8 }]);
});

test('the other account is closed too when nobody signed out before', async () => {
  const ownerId = await app.signIn(demoAccount);
  await recordOffline();
  await app.signIn(colleague);
  expect(registry().active).not.toBe(ownerId);
  expect(records()[0]).toMatchObject({ id: ownerId, sealed: true, unsent: 8 });
});

test('signing out from the settings erases unsent work, but never that of the next account', async () => {
  await app.signIn(demoAccount);
  await recordOffline();
  app.accounts.armSignOutErase();
  await app.signOut();
  expect(records()).toMatchObject([{ sealed: false, unsent: 0 }]);
  expect(await app.database.collection('students').count()).toBe(0);

  // Armed with nobody signed in, the release stops early.
  app.accounts.armSignOutErase();
  // This release has to use up the arming although there is nobody to release. If the arming
  // lasted, the next sign-out would erase the 8 unsent instead of sealing them.
  await app.accounts.releaseLocalUserData();
  await app.signIn(demoAccount);
  await recordOffline();
  await app.signOut();
  expect(records()).toMatchObject([{ sealed: true, unsent: 8 }]);
});

test('records of an unknown teacher in the unnamed database are sealed, or emptied when sent', async () => {
  // Writes a raw row before anyone signs in, owned by a teacher who matches neither account. The
  // status alone decides the case: created counts as unsent, synced does not.
  const leaveBehind = (unsent: boolean) =>
    app.database.write(async (block) => {
      const row = { id: 'c', _changed: '', teacher_id: 'somebody', deleted_at: 5 };
      const _status = unsent ? 'created' : 'synced';
      await block.collection('classes').insertRows([{ ...row, _status }]);
    });
  await leaveBehind(true);
  const colleagueId = await app.signIn(colleague);
  expect(app.currentDatabaseName()).toBe(app.accountDatabaseName(colleagueId));
  expect(records()[0]).toMatchObject({ id: 'unknown-owner', db: '', sealed: true, unsent: 1 });
  await app.signOut();

  // Removes the sealed record of the first round, so that the second is about sent rows alone.
  await app.accounts.removeSavedAccount('unknown-owner');
  await leaveBehind(false);
  await app.signIn(demoAccount);
  expect(app.currentDatabaseName()).toBe('');
  expect(await app.database.collection('classes').count()).toBe(0);
});

test('a secure store that does not answer fails the operation and changes nothing', async () => {
  await app.signIn(demoAccount);
  await recordOffline();
  // Taken before the mock, because the test reads through the same get as the app; for the same
  // reason the mock is restored before the last comparison.
  const before = storage.secureEntries.get('elom.accounts_v1');
  const get = jest.spyOn(storage.secureEntries, 'get').mockImplementation(() => {
    throw new Error('The keystore is locked.');
  });
  await expect(app.accounts.prepareLocalUserData(app.userId())).rejects.toThrow('locked');
  await expect(app.savedAccounts.listSavedAccounts()).rejects.toThrow('locked');
  get.mockRestore();
  expect(storage.secureEntries.get('elom.accounts_v1')).toBe(before);
});

test('unsent work is found again when the phone’s key store has lost its keys', async () => {
  await app.signIn(demoAccount);
  await app.signOut();
  const colleagueId = await app.signIn(colleague);
  await recordOffline();
  await app.signOut();
  // The registry goes with the keys, so the next sign-in has to match the colleague with the right
  // database without it. The 8 uploads show that it did.
  storage.secureEntries.clear();

  await app.signIn(colleague);
  expect(app.currentDatabaseName()).toBe(app.accountDatabaseName(colleagueId));
  expect(await app.sync()).toMatchObject({ status: 'synced', uploaded: 8 });
  await app.signOut();
  await app.signIn(demoAccount);
  expect(app.currentDatabaseName()).toBe('');
});

test('a school that could not be asked yet is asked for its own teacher alone', async () => {
  const CODE = 'elom.pending_join_code';
  await app.signIn(demoAccount);
  await app.signOut();

  const { auth } = app.backendClient();
  // Signs in through the client and not the app, so that the test itself decides when the join is
  // flushed and when the local data is prepared.
  await auth.signInWithPassword(colleague);
  await app.pendingJoin.rememberPendingJoin('blcs-204517-qw7t3k');
  school.control.switch({ online: false });
  // The client tells the developer of every call that gets no answer.
  jest.spyOn(console, 'error').mockImplementationOnce(() => {});
  // Without a connection the code stays stored. It also outlasts the colleague's sign-out, but is
  // gone once the other teacher has signed in.
  await app.pendingJoin.flushPendingJoin();
  school.control.switch({ online: true });
  await app.accounts.prepareLocalUserData(app.userId());
  await app.signOut();
  expect(storage.secureEntries.get(CODE)).toBe('BLCS-204517-QW7T3K');

  await app.signIn(demoAccount);
  expect(storage.secureEntries.get(CODE)).toBeUndefined();
});

test('the list of accounts holds six that are idle, and every one with unsent work', async () => {
  const account = (id: string, lastUsedAt: number, sealed = false) => ({
    id,
    db: null,
    profile: { email: `${id}@elom.example` },
    sealed,
    unsent: sealed ? null : 0,
    lastUsedAt,
  });
  const idle = [1, 2, 3, 4, 5, 6, 7].map((time) => account(`idle ${time}`, time));
  // The last entry has no id and must not turn up in the list.
  storage.secureEntries.set(
    'elom.accounts_v1',
    JSON.stringify({ version: 1, accounts: [account('sealed', 0, true), ...idle, { db: 'x' }] }),
  );
  await app.accounts.chooseSavedAccount('idle 3');
  const listed = await app.savedAccounts.listSavedAccounts();
  // Choosing idle 3 puts it ahead of idle 7. With it six idle accounts fit, so idle 1, the one
  // unused for longest, drops out. The sealed one is older still, with time 0, but stays and comes
  // last.
  expect(listed.map(({ key }) => key)).toEqual([
    'idle 3',
    'idle 7',
    'idle 6',
    'idle 5',
    'idle 4',
    'idle 2',
    'sealed',
  ]);
  expect(listed.at(-1)).toMatchObject({ sealed: true, unsent: null });
  expect(await app.savedAccounts.readPreservedAccount()).toMatchObject({
    account: { email: 'sealed@elom.example', name: '', greeting: '', avatarUri: null },
  });
});

test('the phone of a single-account build brings its owner along', async () => {
  const entries = storage.secureEntries;
  await app.savedAccounts.listSavedAccounts();
  entries.clear();
  entries.set('elom.local_data_owner', 'owner');
  entries.set('elom.local_data_owner_profile', '{"email":"Ana@elom.example","name":"Ana"}');
  entries.set('elom.preserved_after_sign_out', 'true');
  entries.set('elom.recent_account', '{"email":"bea@elom.example"}');
  // The recent account was stored without an id, so its key is made from the email address. The
  // owner is sealed because of the preserved entry, with null since no count was stored.
  expect(await app.savedAccounts.listSavedAccounts()).toMatchObject([
    { key: 'owner', account: { name: 'Ana' }, sealed: true, unsent: null },
    { key: 'email:bea@elom.example', sealed: false, unsent: 0 },
  ]);
  expect(entries.has('elom.recent_account')).toBe(false);
  expect(registry()).toMatchObject({ legacy: 'owner', active: null, prefsOwner: 'owner' });
});
