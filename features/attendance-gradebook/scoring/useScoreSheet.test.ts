import { act, renderHook } from '@testing-library/react-native';
import { dateKey } from '@/domain/schedule/dateKeys';
import { database } from '@/records/database';
import { useGradeScoreDraft } from '@/records/drafts/gradeScoreDraftStore';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { beginWithRecords } from '@/records/testing/beginWithRecords';
import type { ItemSheet } from './useItemSheet';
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
] as const)('typed while the save waits for the database: %s', async (_case, typed, staysOpen) => {
  const onSaved = jest.fn();
  const learners = [ANA, BEN].map((studentId) => ({ studentId, name: studentId, lrn: '' }));
  const { result } = renderHook(() =>
    useScoreSheet({ sheet, learners, onInvalid: jest.fn(), onSaved }),
  );
  const { setValue } = useGradeScoreDraft.getState();
  act(() => setValue(ANA, '1'));
  await act(async () => {
    const isFree = database.write(async (block) => void (await block.sql('SELECT 1')));
    const isSaved = result.current.save();
    for (const [id, text] of typed) setValue(id, text);
    await Promise.all([isFree, isSaved]);
  });
  const scores = await database.collection('grade_scores').fetch();
  expect(scores).toMatchObject([{ studentId: ANA, score: 1 }]);
  expect(onSaved).toHaveBeenCalledTimes(staysOpen ? 0 : 1);
  expect(result.current.isUnsaved).toBe(staysOpen);
  if (staysOpen) {
    expect(useGradeScoreDraft.getState().values).toMatchObject(Object.fromEntries(typed));
  }
});
