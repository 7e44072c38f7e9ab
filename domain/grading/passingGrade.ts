export const PASSING_GRADE = 75;

export function isPassing(grade: number | null | undefined): boolean {
  return grade != null && grade >= PASSING_GRADE;
}
