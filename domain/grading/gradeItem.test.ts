/*
 * Checks what is accepted when a teacher enters an assessment or a score, and which messages come
 * back. The same quiz is the base of most cases and is varied one field at a time. Class rules are
 * tried against a quarter and a term configuration, since the same period can be valid in one and
 * not in the other.
 */
import {
  gradeItemForClassSchema,
  gradeItemSchema,
  scoreEntrySchema,
  validateGradeItemForClass,
} from '@/domain/grading/gradeItem';
import { DEFAULT_GRADING_CONFIG } from '@/domain/grading/gradingConfig';
import { problemsOf } from '@/domain/testing/problemsOf';

const TERMS = {
  gradingSystem: 'terms',
  gradingProfile: 'ks23_academic',
  gradeScale: 'adjusted',
} as const;
/**
 * Period 4 exists in a quarter class but not in a term class, which has three. The spaces around
 * the name show that it is trimmed.
 */
const quiz = { name: ' Quiz 1 ', component: 'written_work', quarter: 4, maxScore: 20 };

test('an assessment is checked against its class', () => {
  expect(validateGradeItemForClass(quiz, DEFAULT_GRADING_CONFIG)).toEqual({
    ...quiz,
    name: 'Quiz 1',
  });
  expect(problemsOf(gradeItemForClassSchema(TERMS), quiz)).toEqual([
    'quarter: Choose a valid grading period for this class.',
  ]);
});

test('one pass reports broken bounds and class rules together', () => {
  const exam = { name: ' ', component: 'quarterly_assessment', quarter: 1, maxScore: 0 };
  // The blank name and the maximum of 0 break bounds, not types, so the class rules still run and
  // add the missing part.
  expect(problemsOf(gradeItemForClassSchema(TERMS), exam)).toEqual([
    'name: Enter an assessment name.',
    'maxScore: Enter a maximum above zero.',
    'assessmentPart: Choose the examination part.',
  ]);
});

test('a value of the wrong kind stops the class rules, not the other fields', () => {
  // An unknown component is a wrong value for the enum, so the class rules never see the item.
  const exam = { ...quiz, name: '', component: 'project' };
  const problems = problemsOf(gradeItemForClassSchema(TERMS), exam);
  expect(problems.map((problem) => problem.split(':')[0])).toEqual(['name', 'component']);
});

test.each([
  [{ maxScore: 99999.99, itemDate: '2025-06-10', assessmentPart: null }, true],
  [{ maxScore: 100000 }, false],
  [{ maxScore: Number.POSITIVE_INFINITY }, false],
  [{ quarter: 5 }, false],
  [{ itemDate: '2025-06-31' }, false],
  [{ name: 'x'.repeat(101) }, false],
])('an assessment with %j', (changes, valid) => {
  // The cases sit on both sides of the limits: 99999.99 is the last maximum allowed, and June 31
  // has the right form but is no real day.
  expect(gradeItemSchema.safeParse({ ...quiz, ...changes }).success).toBe(valid);
});

test('an invalid configuration is refused before the assessment is looked at', () => {
  const config = { ...TERMS, gradeScale: null };
  // The error comes from building the schema, before any item is parsed.
  expect(() => gradeItemForClassSchema(config)).toThrow('Choose a grade scale.');
});

test.each([
  [null, []],
  [0, []],
  [-1, ['score: A score cannot be negative.']],
  [Number.NaN, ['score: Enter a valid score.']],
  [undefined, ['score: Enter a valid score.']],
])('a score of %p', (score, problems) => {
  const studentId = '0b0e8f4e-9a3c-4d5e-8f00-aaaaaaaaaaaa';
  // Null is a valid entry that takes the score back, while undefined is refused because the field
  // must be present.
  expect(problemsOf(scoreEntrySchema, { studentId, score })).toEqual(problems);
});
