import type { AssessmentDomain, AssessmentPart } from '@/domain/grading/assessmentBuckets';
import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import type { RiskSeverity } from '@/domain/grading/riskFindings';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import type { AttendanceStatus } from '@/domain/school/attendance';
import {
  type AttendanceBreakdown,
  emptyAttendanceBreakdown,
} from '@/domain/school/attendanceBreakdown';
import type { Details } from '@/records/propertyKinds';

/** A class in which the teacher has the learner, now or before. */
export type StudentClassContext = GradingConfig & {
  id: string;
  enrollmentId: string;
  /** Whether the teacher may change who the learner is, and drop or restore the enrolment. */
  canEdit: boolean;
  subjectName: string;
  subjectCode: string | null;
  sectionLabel: string;
  schoolYearLabel: string | null;
  isArchived: boolean;
  /** The class is of the school year in view and not archived. */
  isCurrent: boolean;
  schedule: string | null;
  room: string | null;
  enrolledAt: string;
  /** The day of the drop; null while the learner is in the class. */
  droppedAt: string | null;
  /** Epoch milliseconds of the server's last risk check. */
  riskCheckedAt: number | null;
};

export type StudentAttendanceRecord = {
  id: string;
  date: string;
  status: AttendanceStatus;
  remarks: string | null;
};

export type StudentAttendanceSummary = AttendanceBreakdown & {
  /** One for each day, newest first. */
  records: StudentAttendanceRecord[];
  total: number;
  /** Percent of the days that are present or late, not rounded. */
  rate: number | null;
};

export type StudentGradeItem = {
  id: string;
  name: string;
  component: GradeComponent;
  maxScore: number;
  score: number | null;
  itemDate: string | null;
  assessmentPart: AssessmentPart | null;
  assessmentDomain: AssessmentDomain | null;
};

export type StudentComponentSummary = {
  component: GradeComponent;
  weight: number | null;
  itemCount: number;
  scoredItems: number;
  percentageScore: number | null;
};

/** A learner's work in one quarter or term. */
export type StudentPeriodGrades = {
  quarter: number;
  /** The grade of the period, in terms too. */
  quarterlyGrade: number | null;
  initialGrade: number | null;
  /** What keeps the grade from being computed. */
  missing: GradeComponent[];
  components: StudentComponentSummary[];
  /** The assessments, the newest first and those without a date last. */
  items: StudentGradeItem[];
};

export type StudentOpenFlag = {
  id: string;
  reason: string;
  severity: RiskSeverity;
  details: Details;
  /** When the flag was raised, in epoch milliseconds. */
  flaggedAt: number;
};

/** A learner, the classes in which the teacher has them, and their record in one of these. */
export type StudentDetailModel = {
  /** False when the teacher doesn't have the learner in the workspace, or not in the wanted class. */
  found: boolean;
  id: string;
  /** The name as lists show it: "Dela Cruz Jr., Juan". */
  displayName: string;
  firstName: string;
  middleName: string | null;
  lastName: string;
  suffix: string | null;
  lrn: string;
  sex: string | null;
  birthdate: string | null;
  /** Those that the learner is in come first, and of them the current classes. */
  classes: StudentClassContext[];
  selectedClassId: string | null;
  /** All that follows is of this class. */
  selectedClass: StudentClassContext | null;
  weightPreset: WeightPreset;
  attendance: StudentAttendanceSummary;
  /** The grades of every period of the class. */
  quarters: StudentPeriodGrades[];
  /** The periods with an assessment. */
  quartersWithWork: number[];
  /** The open flags, the most pressing first. */
  openFlags: StudentOpenFlag[];
};

export const NO_STUDENT: StudentDetailModel = {
  found: false,
  id: '',
  displayName: '',
  firstName: '',
  middleName: null,
  lastName: '',
  suffix: null,
  lrn: '',
  sex: null,
  birthdate: null,
  classes: [],
  selectedClassId: null,
  selectedClass: null,
  weightPreset: 'core',
  attendance: { ...emptyAttendanceBreakdown(), records: [], total: 0, rate: null },
  quarters: [],
  quartersWithWork: [],
  openFlags: [],
};
