import { beginWithRecords } from '@/records/testing/beginWithRecords';
import { readClassThresholds } from './readClassThresholds';

const school = {
  schoolId: 'home',
  consecutiveAbsences: 4,
  absenceRatePct: 20,
  failingGradeBelow: 75,
};

test.each([
  ['no rules', [], ['system 3', 'system 15', 'system 75']],
  ['one of the school', [school], ['school 4', 'school 20', 'school 75']],
  [
    'a number of the class',
    [{ schoolId: 'home', classId: 'a', absenceRatePct: 0 }, school],
    ['school 4', 'class 0', 'school 75'],
  ],
  [
    'rules that are deleted, of another class and of another school',
    [
      { ...school, classId: 'a', deletedAt: new Date() },
      { ...school, classId: 'b' },
      { ...school, schoolId: 'elsewhere' },
    ],
    ['system 3', 'system 15', 'system 75'],
  ],
])('the numbers of a class with %s', async (_case, rules, expected) => {
  await beginWithRecords(async (block) => {
    const own = { id: 'a', schoolId: 'home', teacherId: 'me', accessMode: 'teacher_managed' };
    await block.collection('classes').createAll([own]);
    await block.collection('threshold_rules').createAll(rules);
  });
  const thresholds = await readClassThresholds('a');
  expect(
    Object.values(thresholds)
      .map(({ source, value }) => `${source} ${value}`)
      .sort(),
  ).toEqual([...expected].sort());
});
