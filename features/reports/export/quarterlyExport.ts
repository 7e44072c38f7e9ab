import type { GradingConfig, GradingSystem } from '@/domain/grading/gradingConfig';
import type { AttendanceBreakdown } from '@/domain/school/attendanceBreakdown';

export type QuarterlyExportRequest = {
  teacherId: string;
  workspaceId: string;
  workspaceName: string;
  /** The school year; null follows the active one. */
  schoolYearId: string | null;
  quarter: number;
  gradingSystem?: GradingSystem;
  /** The class; null takes all classes of the grading system. */
  classId: string | null;
};

export type GradeState = 'No assessments' | 'Complete' | 'Incomplete';

/** One learner in one class. */
export type QuarterlyExportRow = GradingConfig & {
  classId: string;
  className: string;
  sectionLabel: string;
  studentId: string;
  studentName: string;
  lrn: string;
  attendance: AttendanceBreakdown;
  recordedSessions: number;
  /** The percentage of marks that are present or late; null without a recorded session. */
  attendanceRate: number | null;
  scoredItems: number;
  assessmentItems: number;
  quarterlyGrade: number | null;
  gradeState: GradeState;
};

export type QuarterlyExportData = {
  gradingSystem: GradingSystem;
  workspaceName: string;
  schoolYearLabel: string | null;
  quarter: number;
  asOfDate: string;
  scopeLabel: string;
  rows: QuarterlyExportRow[];
};

export const ALL_CLASSES = 'All classes';
