/*
 * Turns an initial grade from 0 to 100 into a term grade from 60 to 100, by rounding on the raw
 * scale or by counting the limits reached on the adjusted one.
 */
import { type GradeScale, gradeScaleSchema } from '@/domain/grading/gradingConfig';
import { inBillionths } from '@/domain/grading/inBillionths';

const LOWEST_GRADE = 60;

/** The lowest initial grade, in hundredths, that earns each term grade from 60 to 100. */
export const ADJUSTED_GRADE_LOWER_THRESHOLDS: readonly number[] = [
  0, 468, 935, 1401, 1868, 2335, 2801, 3268, 3734, 4201, 4667, 5134, 5601, 6067, 6534, 7000, 7118,
  7236, 7354, 7472, 7590, 7708, 7826, 7944, 8062, 8180, 8298, 8416, 8534, 8652, 8770, 8888, 9006,
  9124, 9242, 9360, 9478, 9596, 9714, 9832, 9950,
];

export function termGradeFromInitial(initialGrade: number, scale: GradeScale): number {
  gradeScaleSchema.parse(scale);
  // Negating the whole range check also catches NaN.
  if (!(initialGrade >= 0 && initialGrade <= 100)) {
    throw new RangeError('Initial grade must be between 0 and 100.');
  }
  const billionths = inBillionths(initialGrade);
  if (scale === 'raw') {
    // A raw 59.49 rounds to 59 and is lifted to 60.
    return Math.max(LOWEST_GRADE, Math.round(billionths / 1e9));
  }
  // A hundredth is 1e7 billionths. A grade of 70 reaches 16 limits, giving 60 + 16 - 1 = 75; the
  // limit 0 is always reached, so the result never drops below 60.
  const reached = ADJUSTED_GRADE_LOWER_THRESHOLDS.filter((limit) => billionths >= limit * 1e7);
  return LOWEST_GRADE + reached.length - 1;
}
