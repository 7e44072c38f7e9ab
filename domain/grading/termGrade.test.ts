/*
 * Checks both scales of termGradeFromInitial at their limits, with values that binary fractions
 * leave a hair too low, and with input outside 0 to 100.
 */
import { ADJUSTED_GRADE_LOWER_THRESHOLDS, termGradeFromInitial } from '@/domain/grading/termGrade';

test('each limit of the adjusted scale earns its grade, a hundredth less the one below', () => {
  expect(ADJUSTED_GRADE_LOWER_THRESHOLDS).toHaveLength(41);
  // Entry 15 is 7000, so 70 earns 75 and 69.99 earns 74. The first entry is 0 and has no lower
  // grade to test.
  for (const [index, limit] of ADJUSTED_GRADE_LOWER_THRESHOLDS.entries()) {
    expect(termGradeFromInitial(limit / 100, 'adjusted')).toBe(60 + index);
    if (index > 0) {
      expect(termGradeFromInitial((limit - 1) / 100, 'adjusted')).toBe(59 + index);
    }
  }
});

test.each([
  ['adjusted', 70, 75],
  ['adjusted', 69.99999999999999, 75],
  ['adjusted', 69.999, 74],
  ['adjusted', 99.5, 100],
  ['raw', 0, 60],
  ['raw', 59.49, 60],
  ['raw', 74.5, 75],
  ['raw', 74.49999999999999, 75],
  ['raw', 74.499, 74],
  ['raw', 100, 100],
] as const)('%s: %p earns %i', (scale, initialGrade, grade) => {
  expect(termGradeFromInitial(initialGrade, scale)).toBe(grade);
});

// NaN fails every comparison, so a check written as two separate refusals would let it through.
test.each([-0.1, 100.1, Number.NaN])('%p is no initial grade', (initialGrade) => {
  expect(() => termGradeFromInitial(initialGrade, 'raw')).toThrow(
    new RangeError('Initial grade must be between 0 and 100.'),
  );
});
