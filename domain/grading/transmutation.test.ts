/*
 * Checks transmuteGrade against a separately written list of limits, then at its edges: clamping,
 * rounding to hundredths and input that is not finite.
 */
import { transmuteGrade } from '@/domain/grading/transmutation';

/** The lowest initial grade that earns each quarterly grade from 60 to 100. */
const LOWER_LIMITS = [
  0, 4, 8, 12, 16, 20, 24, 28, 32, 36, 40, 44, 48, 52, 56, 60, 61.6, 63.2, 64.8, 66.4, 68, 69.6,
  71.2, 72.8, 74.4, 76, 77.6, 79.2, 80.8, 82.4, 84, 85.6, 87.2, 88.8, 90.4, 92, 93.6, 95.2, 96.8,
  98.4, 100,
];

test('every hundredth of a point earns the grade of the highest limit it reaches', () => {
  // Collecting the mismatches shows every wrong grade in one failure instead of stopping at the
  // first.
  const wrong = [];
  // Counting in whole hundredths keeps rounding errors from adding up over the 10001 steps.
  for (let hundredths = 0; hundredths <= 10000; hundredths += 1) {
    const initialGrade = hundredths / 100;
    // A grade of 60 reaches 16 limits, so 59 + 16 = 75 is expected; 61.6 reaches one more and
    // earns 76.
    const expected = 59 + LOWER_LIMITS.filter((limit) => limit <= initialGrade).length;
    if (transmuteGrade(initialGrade) !== expected) {
      wrong.push(initialGrade);
    }
  }
  expect(LOWER_LIMITS).toHaveLength(41);
  expect(wrong).toEqual([]);
});

test.each([
  ['below the scale', -3, 60],
  ['above the scale', 101, 100],
  ['rounded up to a limit', 59.995, 75],
  ['short of rounding up', 59.9949, 74],
  ['half a hundredth below full marks', 99.995, 100],
  ['half a hundredth lost to binary fractions', 59.99499999999999, 75],
])('%s', (_case, initialGrade, grade) => {
  expect(transmuteGrade(initialGrade)).toBe(grade);
});

test.each([Number.NaN, Number.POSITIVE_INFINITY])('%p is no grade', (initialGrade) => {
  expect(() => transmuteGrade(initialGrade)).toThrow(
    new RangeError(`initialGrade must be a finite number, got ${initialGrade}`),
  );
});
