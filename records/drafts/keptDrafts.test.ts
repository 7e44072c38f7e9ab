import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { database, databaseNamed, LEGACY_DATABASE } from '../database';
import { useAttendanceDraft } from './attendanceDraftStore';
import { useGradeScoreDraft } from './gradeScoreDraftStore';
import {
  closeKeptDrafts,
  countUnsavedWork,
  forgetDraft,
  keepDraft,
  openKeptDrafts,
  recallDraft,
  writeDraft,
} from './keptDrafts';
import { registerDraft } from './registerDraft';
import { scoreDraft } from './scoreDraft';

const register = () => useAttendanceDraft.getState();

/** How many drafts are in the database. */
const written = async () => (await database.keyValues.beginningWith('elom_draft')).size;

/** The marks that a teacher left in a register. */
function leaveMarks(key: string, marks: Record<string, 'late' | 'present'>) {
  register().reset();
  register().hydrate(key, { ana: 'present' }, { ana: 'Flu' }, ['ana', 'ben']);
  register().advance(2);
  for (const [id, mark] of Object.entries(marks)) register().setMark(id, mark);
  keepDraft(registerDraft, key, register());
}

beforeEach(async () => {
  await closeKeptDrafts();
  await database.write((block) => block.reset());
  await openKeptDrafts();
});

afterAll(closeKeptDrafts);

test('a draft is written once within a second, and at once when the app leaves the front', async () => {
  const after = jest.spyOn(systemClock, 'after');
  const subscribe = jest.spyOn(appLifecycle, 'subscribe');
  await closeKeptDrafts();
  await openKeptDrafts();
  leaveMarks('math:2026-09-14', { ana: 'late' });
  leaveMarks('math:2026-09-14', { ben: 'late' });
  // The database's own watch takes longer.
  expect(after.mock.calls.filter(([delayMs]) => delayMs <= 1000)).toHaveLength(1);
  expect(await written()).toBe(0);

  const leaveFront = subscribe.mock.calls[0]?.[0];
  leaveFront?.(false);
  expect(await written()).toBe(1);
  jest.restoreAllMocks();
});

test('the block that saves a draft takes it away, unless it fails or the draft goes on', async () => {
  const key = 'math:2026-09-14';
  const save = (work = async () => {}) => writeDraft(registerDraft, key, work);
  leaveMarks(key, { ana: 'late' });
  await countUnsavedWork();
  const refusal = save(() => Promise.reject(new Error('The phone is full.')));
  await expect(refusal).rejects.toThrow('full');
  expect(await written()).toBe(1);
  expect(recallDraft(registerDraft, key)).toMatchObject({ marks: { ana: 'late' } });

  const saving = save();
  leaveMarks(key, { ben: 'late' });
  await countUnsavedWork();
  await saving;
  expect(await written()).toBe(0);
  expect(recallDraft(registerDraft, key)).toMatchObject({ marks: { ben: 'late' } });
  expect(await countUnsavedWork()).toMatchObject({ count: 1 });

  await save();
  await countUnsavedWork();
  expect([await written(), recallDraft(registerDraft, key)]).toEqual([0, null]);
});

test('unsaved work is what saving would change, and the last of it is known', async () => {
  leaveMarks('math:2026-09-14', {});
  leaveMarks('math:2026-09-15', { ana: 'present' });
  expect(await countUnsavedWork()).toEqual({ count: 0, last: null });

  const now = jest.spyOn(systemClock, 'now');
  now.mockReturnValue(2);
  leaveMarks('arts:2026-09-14', { ben: 'present' });
  now.mockReturnValue(1);
  register().setRemark('ana', '');
  keepDraft(registerDraft, 'math:2026-09-16', register());
  expect(await countUnsavedWork()).toEqual({
    count: 2,
    last: { classId: 'arts', date: '2026-09-14' },
  });

  now.mockReturnValue(3);
  const scores = useGradeScoreDraft.getState();
  scores.hydrate('quiz', { ana: 7, ben: null });
  scores.setValue('ana', '7.0');
  scores.setValue('ben', ' ');
  keepDraft(scoreDraft, 'quiz', useGradeScoreDraft.getState());
  expect(await countUnsavedWork()).toMatchObject({ count: 2 });
  scores.setValue('ana', '');
  keepDraft(scoreDraft, 'quiz', useGradeScoreDraft.getState());
  expect(await countUnsavedWork()).toEqual({ count: 3, last: { itemId: 'quiz' } });
  now.mockRestore();
});

test('a draft whose write is under way is counted, also when the phone has no room for it at first', async () => {
  leaveMarks('math:2026-09-14', { ben: 'late' });
  const write = jest
    .spyOn(databaseNamed(LEGACY_DATABASE), 'write')
    .mockRejectedValueOnce(new Error('The phone is full.'));
  const counts = [countUnsavedWork(), countUnsavedWork()];
  await expect(counts[0]).rejects.toThrow('full');
  expect(await counts[1]).toMatchObject({ count: 1 });
  write.mockRestore();
});

test('a discarded draft does not come back', async () => {
  leaveMarks('math:2026-09-14', { ben: 'late' });
  await countUnsavedWork();
  forgetDraft(registerDraft, 'math:2026-09-14');
  await closeKeptDrafts();
  await openKeptDrafts();
  expect(recallDraft(registerDraft, 'math:2026-09-14')).toBeNull();
});
