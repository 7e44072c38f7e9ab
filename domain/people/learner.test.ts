/*
 * Checks how an LRN or school ID is cleaned and shown, and how a whole learner record is read. The
 * record tests cover what is dropped and the order in which problems are listed.
 */
import { studentSchema } from '@/domain/people/learner';
import { formatLRN, lrnSchema } from '@/domain/people/lrn';
import { problemsOf } from '@/domain/testing/problemsOf';

const lrnProblem = 'Use 2–12 digits for the LRN or school ID.';

// Spaces, hyphens and en dashes are removed, and a leading zero stays.
test.each([
  [' 123456-78 9012 ', '123456789012'],
  ['012345–67–8901', '012345678901'],
  ['0 7', '07'],
])('%p identifies a learner as %s', (typed, lrn) => {
  expect(lrnSchema.parse(typed)).toBe(lrn);
});

// The long dash in "12—34" is not among the signs removed, so it counts as a wrong character.
test.each(['1', '1234567890123', '12a4', '12—34', ''])('%p identifies nobody', (typed) => {
  expect(problemsOf(lrnSchema, typed)).toEqual([`: ${lrnProblem}`]);
});

// "12345 678901" has 11 digits, so it comes back untouched, with its space.
test('only a full LRN is shown in groups', () => {
  expect(formatLRN('123456 789012')).toBe('123456-78-9012');
  expect(formatLRN('12345 678901')).toBe('12345 678901');
});

// Going through JSON leaves out keys that are undefined, such as the blank middle name; age is
// unknown to the schema and dropped.
test('a learner record keeps only what was given', () => {
  const learner = { lrn: '12', firstName: ' Ana ', lastName: 'Reyes', middleName: ' ', sex: 'F' };
  const record = studentSchema.parse({ ...learner, birthdate: ' ', age: 12 });
  expect(JSON.parse(JSON.stringify(record))).toEqual({
    lrn: '12',
    firstName: 'Ana',
    lastName: 'Reyes',
    sex: 'F',
  });
});

// The input lists its fields in reverse, to show that the schema's order decides.
test('problems come in the order of the fields', () => {
  const learner = {
    birthdate: '2011-02-30',
    sex: 'm',
    suffix: 'x'.repeat(101),
    lastName: 'x'.repeat(101),
    firstName: ' ',
    lrn: '',
  };
  expect(problemsOf(studentSchema, learner)).toEqual([
    `lrn: ${lrnProblem}`,
    'firstName: This is required.',
    'lastName: Use 100 characters or fewer.',
    'suffix: Use 100 characters or fewer.',
    'sex: Sex must be M or F.',
    'birthdate: That date does not exist.',
  ]);
});
