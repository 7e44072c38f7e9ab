import { inBillionths } from '@/domain/grading/inBillionths';

/** Turns an initial grade into the quarterly grade, a whole number from 60 to 100. */
export function transmuteGrade(initialGrade: number): number {
  if (!Number.isFinite(initialGrade)) {
    throw new RangeError(`initialGrade must be a finite number, got ${initialGrade}`);
  }
  const clamped = Math.min(Math.max(initialGrade, 0), 100);
  const hundredths = Math.round(inBillionths(clamped) / 1e7);
  // From 60.00 up a grade is 1.60 points wide, below that 4.00.
  const grade =
    hundredths >= 6000
      ? 75 + Math.floor((hundredths - 6000) / 160)
      : 60 + Math.floor(hundredths / 400);
  return Math.min(grade, 100);
}
