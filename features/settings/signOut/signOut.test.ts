import { addClass, takeAttendance } from '@/backend/testing/classroom';
import { newPhoneStorage, type PhoneStorage } from '@/backend/testing/phoneStorage';
import { openSchool, type School } from '@/backend/testing/school';
import { type App, openApp } from '@/backend/testing/signedInApp';
import { UnsavedMarks } from '@/backend/testing/unsavedMarks';
import demoAccount from '@/devserver/demoAccount.json';

jest.setTimeout(60_000);

let school: School;
let storage: PhoneStorage;
let app: App;
beforeEach(async () => {
  school = await openSchool();
  storage = newPhoneStorage();
  app = await openApp(school, storage);
  await app.signIn(demoAccount);
  await app.sync();
});
afterEach(() => school.close());

const teacher = () => ({ database: app.database, ownerId: app.userId() });
const accountOnPhone = () =>
  JSON.parse(storage.secureEntries.get('elom.accounts_v1') ?? '').accounts;
const learners = () => app.database.collection('students').count();

test('sends everything first, then leaves no record on the phone', async () => {
  const { classId, learnerIds } = await addClass(teacher(), 2);
  await takeAttendance(teacher(), classId, '2026-09-14', { [learnerIds[0] ?? '']: 'late' });
  expect(await app.sendUnsentWork()).toEqual({ status: 'sent' });

  await app.signOutAndErase();
  await app.savedAccounts.listSavedAccounts();
  expect(accountOnPhone()).toMatchObject([{ sealed: false, unsent: 0 }]);
  expect(await learners()).toBe(0);

  await app.signIn(demoAccount);
  await app.sync();
  expect(await app.database.collection('attendance').where({ classId }).count()).toBe(1);
});

test.each([
  ['arrive', undefined],
  ['fail', 503],
])('what is saved while earlier changes %s is sent too', async (_, status) => {
  const { classId, learnerIds } = await addClass(teacher(), 1);
  school.control.answerNext({ call: 'POST /functions/v1/sync-push', delayMs: 200, status });
  const isUploading = new Promise<void>((resolve) => {
    app.useConnectivityStore.subscribe(({ progress }) => {
      if (progress?.phase === 'uploading') resolve();
    });
  });
  void app.sync();
  await isUploading;
  await takeAttendance(teacher(), classId, '2026-09-14', { [learnerIds[0] ?? '']: 'late' });
  expect(await app.sendUnsentWork()).toEqual({ status: 'sent' });
});

test('tells what stays behind, and why', async () => {
  const { classId, learnerIds } = await addClass(teacher(), 1);
  const unsaved = new UnsavedMarks();
  await unsaved.leave(app, `${classId}:2026-09-14`, learnerIds[0] ?? '');
  expect(await app.sendUnsentWork()).toEqual({
    status: 'unsent',
    count: 1,
    reason: { className: 'Science · Sampaguita', date: '2026-09-14' },
  });
  await unsaved.collect(app);
  expect(await app.sendUnsentWork()).toEqual({ status: 'sent' });

  // After a count that failed, the store still holds its last figures.
  const { refreshPending } = app.useConnectivityStore.getState();
  const scanError = 'Could not check pending changes.';
  app.useConnectivityStore.setState({
    refreshPending: async () => app.useConnectivityStore.setState({ scanError }),
  });
  expect(await app.sendUnsentWork()).toEqual({ status: 'unsent', count: 0, reason: scanError });
  app.useConnectivityStore.setState({ refreshPending });

  app.useConnectivityStore.getState().setNetworkAvailable(false);
  expect(await app.sendUnsentWork()).toEqual({ status: 'offline' });
});

test('a sign-out that fails erases nothing, not even when the session ends later', async () => {
  school.control.answerNext({ call: 'POST /auth/v1/logout', status: 500 });
  await expect(app.signOutAndErase()).rejects.toThrow('Unsent work is still saved.');
  await addClass(teacher(), 2);
  await app.signOut();
  expect(accountOnPhone()).toMatchObject([{ sealed: true }]);
  await app.signIn(demoAccount);
  expect(await app.database.collection('students').where({ lastName: 'Reyes' }).count()).toBe(2);
});

test('signs out on this phone alone', async () => {
  const other = await school.startPhone();
  await app.signOutAndErase();
  expect((await other.backendClient().auth.refreshSession()).error).toBeNull();
});

test('says so when the records could not be erased', async () => {
  jest.spyOn(app.database, 'erase').mockRejectedValue(new Error('No room.'));
  await app.signOutAndErase();
  await app.savedAccounts.listSavedAccounts();
  expect(app.useToastStore.getState().toasts).toMatchObject([
    { message: expect.stringContaining('Could not clear this account’s records') },
  ]);
});
