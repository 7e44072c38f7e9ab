import { act, renderHook } from '@testing-library/react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { database } from '@/records/database';
import { type InitialScores, useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import type { ItemSheet } from './readItemSheet';
import { useScoreSheet } from './useScoreSheet';

const ANA = 'a0000000-0000-4000-8000-000000000000';
const BEN = 'b0000000-0000-4000-8000-000000000000';

let sheet: ItemSheet;

beforeEach(async () => {
  useGradeScoreDraft.getState().reset();
  await beginWithRecords(async (block) => {
    await block.collection('schools').create({ id: 'home', isPersonal: true });
    await block
      .collection('classes')
      .create({ id: 'math', schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' });
    for (const id of [ANA, BEN]) {
      await block.collection('students').create({ id, schoolId: 'home' });
      await block
        .collection('enrollments')
        .create({ classId: 'math', studentId: id, enrolledAt: dateKey() });
    }
    const item = await block.collection('grade_items').create({
      classId: 'math',
      quarter: 1,
      component: 'written_work',
      name: 'Quiz',
      maxScore: 20,
    });
    sheet = { item: { ...fieldsOf(item), id: item.id, classId: 'math' }, scores: {} };
  });
});

const LEARNERS = [ANA, BEN].map((studentId) => ({ studentId, name: studentId, lrn: '' }));

function openSheet(onSaved: () => void, initialScores: InitialScores = {}) {
  return renderHook(
    ({ scores }: { scores: InitialScores }) =>
      useScoreSheet({
        sheet: { ...sheet, scores },
        learners: LEARNERS,
        onInvalid: jest.fn(),
        onSaved,
      }),
    { initialProps: { scores: initialScores } },
  );
}

const type = (id: string, text: string) => useGradeScoreDraft.getState().setValue(id, text);

/** Saves while the database is busy, and types more meanwhile. */
const saveAndType = (save: () => Promise<void>, typed: readonly (readonly [string, string])[]) =>
  act(async () => {
    const isFree = database.write(async (block) => void (await block.sql('SELECT 1')));
    const isSaved = save();
    for (const [id, text] of typed) type(id, text);
    await Promise.all([isFree, isSaved]);
  });

test.each([
  [
    'a digit that is deleted again',
    [
      [ANA, '12'],
      [ANA, '1'],
    ],
    false,
  ],
  [
    'a field that is emptied again',
    [
      [BEN, '9'],
      [BEN, ''],
    ],
    false,
  ],
  ['a score of another learner', [[BEN, '9']], true],
  ['a corrected score', [[ANA, '15']], true],
] as const)('typed while the save waits: %s', async (_case, typed, staysOpen) => {
  const onSaved = jest.fn();
  const { result } = openSheet(onSaved);
  act(() => type(ANA, '1'));
  await saveAndType(result.current.save, typed);
  const scores = await database.collection('grade_scores').fetch();
  expect(scores).toMatchObject([{ studentId: ANA, score: 1 }]);
  expect(onSaved).toHaveBeenCalledTimes(staysOpen ? 0 : 1);
  expect(result.current.isUnsaved).toBe(staysOpen);
  if (staysOpen) {
    expect(useGradeScoreDraft.getState().values).toMatchObject(Object.fromEntries(typed));
  }
});

test('a score that is set back to what it was before the save is kept for the next one', async () => {
  const onSaved = jest.fn();
  const { result, rerender } = openSheet(onSaved, { [ANA]: 7 });
  act(() => type(ANA, '8'));
  await saveAndType(result.current.save, [[ANA, '7']]);
  rerender({ scores: { [ANA]: 8 } });
  expect(useGradeScoreDraft.getState().values).toEqual({ [ANA]: '7' });
  await act(() => result.current.save());
  expect(await database.collection('grade_scores').fetch()).toMatchObject([{ score: 7 }]);
  expect(onSaved).toHaveBeenCalledTimes(1);
});
