import type { GradingConfig, GradingSystem } from '@/domain/grading/gradingConfig';
import {
  type AttendanceBreakdown,
  emptyAttendanceBreakdown,
} from '@/domain/school/attendanceBreakdown';
import type { TeacherClassCard } from '@/records/classes/teacherClasses';

/** How many period grades are 90 or more, 85 or more, just passing, and below passing. */
export type GradeDistribution = { high: number; strong: number; passing: number; below: number };

export const emptyGradeDistribution = (): GradeDistribution => ({
  high: 0,
  strong: 0,
  passing: 0,
  below: 0,
});

/** Marks up to today. They count also where the learner has left the class. */
export type MarkFigures = {
  /** The percentage of marks that are present or late, not rounded; null without a mark. */
  attendanceRate: number | null;
  marksRecorded: number;
  recordedDays: number;
  attendanceBreakdown: AttendanceBreakdown;
  attendanceFrom: string | null;
  attendanceThrough: string | null;
};

/** Grades of one grading period. Who has none yet counts nowhere. */
export type GradeFigures = {
  /** The mean of the grades, not rounded. */
  gradeAverage: number | null;
  graded: number;
  gradeDistribution: GradeDistribution;
  /** Learners with a grade below passing. */
  failing: number;
};

export type ReportClassRow = GradingConfig &
  Pick<TeacherClassCard, 'id' | 'subjectName' | 'subjectCode' | 'subjectGroup' | 'sectionLabel'> &
  MarkFigures &
  GradeFigures & { studentCount: number; openFlags: number };

/** The teacher's current classes of one grading system, in numbers. */
export type ReportSummary = MarkFigures &
  GradeFigures & {
    gradingSystem: GradingSystem;
    /** The grading systems of all current classes, also of those that are not chosen. */
    availableGradingSystems: GradingSystem[];
    classes: ReportClassRow[];
    /** How many learners there are. Each counts once, however many classes they are in. */
    studentCount: number;
    enrollmentCount: number;
    criticalFlags: number;
    warningFlags: number;
    atRiskStudents: number;
    schoolYearLabel: string | null;
    /** The grading periods that have assessments. */
    quartersWithWork: number[];
  };

export const NO_REPORTS: ReportSummary = {
  gradingSystem: 'quarters',
  availableGradingSystems: [],
  classes: [],
  studentCount: 0,
  enrollmentCount: 0,
  attendanceRate: null,
  marksRecorded: 0,
  recordedDays: 0,
  attendanceBreakdown: emptyAttendanceBreakdown(),
  attendanceFrom: null,
  attendanceThrough: null,
  gradeAverage: null,
  graded: 0,
  gradeDistribution: emptyGradeDistribution(),
  failing: 0,
  criticalFlags: 0,
  warningFlags: 0,
  atRiskStudents: 0,
  schoolYearLabel: null,
  quartersWithWork: [],
};
