import { formatJoinCode, joinCodeSchema } from '@/domain/school/joinCode';
import { abbreviationSchema, schoolIdNumberSchema } from '@/domain/school/schoolIdentity';
import { problemsOf } from '@/domain/testing/problemsOf';

test('a join code is read without its spaces, in capitals', () => {
  expect(joinCodeSchema.parse(' mnhs - 301234 -7kq 2xd')).toBe('MNHS-301234-7KQ2XD');
});

test.each(['MNHS-301234-7KQ2', 'M1-301234-7KQ2XD', 'MNHS-301-7KQ2XD', 'MNHS301234-7KQ2XD', ''])(
  '%p is no join code',
  (text) => {
    expect(problemsOf(joinCodeSchema, text)).toEqual([': That does not look like a school code.']);
  },
);

test('a code that is not known yet is shown as bullets', () => {
  expect(formatJoinCode('MNHS', '301234')).toBe('MNHS-301234-••••••');
  expect(formatJoinCode('MNHS', '301234', '7KQ2XD')).toBe('MNHS-301234-7KQ2XD');
});

const lettersOnly = ': Letters only — no spaces, digits or punctuation.';

test.each([
  [' ab ', []],
  ['a b', [lettersOnly]],
  ['', [': Use at least 2 letters.', lettersOnly]],
  ['ABCDEFGHIJKLM', [': Use 12 letters or fewer.']],
])('the abbreviation %p', (text, problems) => {
  expect(problemsOf(abbreviationSchema, text)).toEqual(problems);
});

test('a school ID number has 4 to 12 digits', () => {
  expect(schoolIdNumberSchema.parse(' 0012 ')).toBe('0012');
  expect(problemsOf(schoolIdNumberSchema, '12a')).toEqual([
    ': Use at least 4 digits.',
    ': Digits only.',
  ]);
});
