export const PASSING_GRADE = 75;

/** The passing grade under the name of the department that set it. */
export const DEPED_PASSING_GRADE = PASSING_GRADE;

export function isPassing(grade: number | null | undefined): boolean {
  return grade != null && grade >= PASSING_GRADE;
}
