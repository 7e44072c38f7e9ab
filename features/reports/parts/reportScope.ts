import type { ReportClassRow, ReportSummary } from '../summary/reportSummary';

/** The views of the reports. */
export type ReportLens = 'overview' | 'attendance' | 'grades';

type SharedFigures = Pick<
  ReportClassRow & ReportSummary,
  | 'attendanceRate'
  | 'marksRecorded'
  | 'recordedDays'
  | 'attendanceBreakdown'
  | 'attendanceFrom'
  | 'attendanceThrough'
  | 'gradeAverage'
  | 'graded'
  | 'gradeDistribution'
  | 'studentCount'
>;

/** What the report cards sum up: all classes, or one. */
export type ReportScope = SharedFigures & {
  classCount: number;
  /** Classes that have a grade average. */
  averagedClasses: number;
  /** Pairs of a learner and a class. */
  enrollmentCount: number;
  openFlags: number;
};

export const scopeOfAll = (summary: ReportSummary): ReportScope => ({
  ...summary,
  classCount: summary.classes.length,
  averagedClasses: summary.classes.filter(({ gradeAverage }) => gradeAverage !== null).length,
  openFlags: summary.criticalFlags + summary.warningFlags,
});

export const scopeOfClass = (row: ReportClassRow): ReportScope => ({
  ...row,
  classCount: 1,
  averagedClasses: row.gradeAverage === null ? 0 : 1,
  enrollmentCount: row.studentCount,
});
