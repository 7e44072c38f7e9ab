/*
 * Follows a student's look from a draft on the phone to the school's server and back to none,
 * through a signed-in app and a test school. Each test gets a new school, new phone storage and
 * one learner.
 */
import demoAccount from '@/devserver/demoAccount.json';
import type { StudentAvatarConfig } from '@/domain/people/studentAvatar';
import { addClass } from '../testing/classroom';
import { newPhoneStorage } from '../testing/phoneStorage';
import { openSchool, type School } from '../testing/school';
import { type App, openApp } from '../testing/signedInApp';

jest.setTimeout(60_000);

let school: School;
let app: App;
let ownerId: string;
let studentId: string;
beforeEach(async () => {
  school = await openSchool();
  app = await openApp(school, newPhoneStorage());
  ownerId = await app.signIn(demoAccount);
  await app.sync();
  const { learnerIds } = await addClass({ database: app.database, ownerId }, 1);
  studentId = learnerIds[0] ?? '';
  // Uploads the class and its learner beforehand, so that the counts in the tests are of looks
  // alone.
  await app.sync();
});
afterEach(() => school.close());

const look = (wall: StudentAvatarConfig['wall']): StudentAvatarConfig => ({
  version: 1,
  style: 'personas',
  seed: '0b7c0d7e-4a4f-4c36-9d0a-0f6f8f3f2a11',
  wall,
});
const avatarOnServer = async () => (await school.recordsOf('students'))[0]?.avatar_config;
/**
 * Gives the followed store time to take up a saved draft, which may come after the save has
 * resolved.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 30));

test('a new look shows at once, and goes with the next sync', async () => {
  const stop = app.followStudentAvatars(ownerId);
  const { saveStudentAppearance } = app.avatarDrafts;
  await saveStudentAppearance(studentId, look('rose'), ownerId);
  // The second save replaces the first draft of this student: one change is pending, one is
  // uploaded, and it is 'sky'.
  await saveStudentAppearance(studentId, look('sky'), ownerId);
  await settle();
  const shown = () => app.useStudentAvatars.getState().configs.get(studentId);
  expect(JSON.parse(shown() ?? '')).toEqual(look('sky'));
  await app.useConnectivityStore.getState().refreshPending();
  expect(app.useConnectivityStore.getState().pending).toMatchObject([
    { table: 'student_avatar_drafts', label: 'student profile', updated: 1 },
  ]);

  expect(await app.sync()).toMatchObject({ status: 'synced', uploaded: 1 });
  expect(await avatarOnServer()).toEqual(look('sky'));
  expect(app.useStudentAvatars.getState().supported).toBe(true);

  await saveStudentAppearance(studentId, null, ownerId);
  await settle();
  // A removed look is an entry of null, not a missing one, so the screen can tell it from a
  // student without a draft.
  expect(shown()).toBeNull();
  await app.sync();
  expect(await avatarOnServer()).toBeNull();
  stop();
  expect(app.useStudentAvatars.getState().owner).toBeNull();
});

test('a server that takes no looks leaves them waiting, until there are some it would lose', async () => {
  school.control.switch({ studentAvatars: false });
  await app.avatarDrafts.saveStudentAppearance(studentId, look('peach'), ownerId);
  // The sync still succeeds, and the draft stays for a server that can take it.
  expect(await app.sync()).toMatchObject({ status: 'synced', uploaded: 0 });
  expect(await app.avatarDrafts.readStudentAvatarDrafts()).toHaveLength(1);

  school.control.switch({ studentAvatars: true });
  await app.sync();
  school.control.switch({ studentAvatars: false });
  // By now the server has had the 'peach' look, so the sync fails instead of passing over it, even
  // with no new draft.
  expect(await app.sync()).toMatchObject({ status: 'failed', code: 'student_avatars_unsupported' });
});

test('refuses what is no look, and the look of another account’s learner', async () => {
  const { saveStudentAppearance } = app.avatarDrafts;
  // The cast gets the wrong version past the type checker, so that the check at run time is what
  // refuses it.
  const odd = { ...look('sky'), version: 2 } as never;
  await expect(saveStudentAppearance(studentId, odd, ownerId)).rejects.toThrow();
  await expect(saveStudentAppearance(studentId, null, 'somebody')).rejects.toThrow(
    'The active account changed. Please try again.',
  );
  // Neither refused save may leave a draft behind, or the next sync would try to send it.
  expect(await app.avatarDrafts.readStudentAvatarDrafts()).toEqual([]);
});
