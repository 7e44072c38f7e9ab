/** A dated assessment that lacks scores of learners who are expected to have one. */
export type GradeGap = {
  classId: string;
  itemId: string;
  name: string;
  missing: number;
};

/** What is known about one day, beside the classes. */
export type HomeDetails = {
  /** The date key, or an empty text while nothing is known. */
  date: string;
  /** Whether there is school that day; null when the school calendar says nothing of it. */
  isSchoolDay: boolean | null;
  /** How many scores there could be in all assessments up to the day. */
  gradeExpected: number;
  gradeScored: number;
  gradeGaps: GradeGap[];
};

export const NO_DETAILS: HomeDetails = {
  date: '',
  isSchoolDay: null,
  gradeExpected: 0,
  gradeScored: 0,
  gradeGaps: [],
};
