import { DEFAULT_GRADING_CONFIG, type GradingConfig } from '@/domain/grading/gradingConfig';
import type { RiskSeverity } from '@/domain/grading/riskFindings';
import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { Weekday } from '@/domain/schedule/weekdays';
import type { ClassAccessMode } from '../access/accessRules';
import { NO_WEIGHTS, type ResolvedWeights } from '../gradebook/componentWeights';

/** A learner on the current roster of a class. */
export type ClassRosterEntry = {
  id: string;
  name: string;
  lrn: string;
  /** The worst of the learner's open flags in this class. */
  flag: RiskSeverity | null;
};

/** What every screen about one class knows of it today. */
export type ClassDetailModel = GradingConfig & {
  /** False when the class is not on this phone, or not the teacher's to see in this workspace. */
  found: boolean;
  isArchived: boolean;
  canManageRoster: boolean;
  componentWeights: ResolvedWeights;
  subjectName: string;
  subjectCode: string | null;
  sectionLabel: string;
  schoolYearLabel: string | null;
  meetingDays: Weekday[];
  startTime: string | null;
  endTime: string | null;
  schoolId: string;
  schoolYearId: string;
  room: string | null;
  accessMode: ClassAccessMode;
  subjectGroup: SubjectGroupId;
  /** Learners on the roster. The counts and rates below are about them alone. */
  size: number;
  markedToday: number;
  presentToday: number;
  lateToday: number;
  absentToday: number;
  excusedToday: number;
  flaggedStudents: number;
  /** When the server last checked the class for learners at risk, in epoch milliseconds. */
  riskCheckedAt: number | null;
  /** Percent of all marks that are present or late, not rounded. */
  attendanceRate: number | null;
  /** How many days have a mark. */
  recordedDays: number;
  /** The learners, sorted by name. */
  roster: ClassRosterEntry[];
};

export const EMPTY_CLASS_DETAIL: ClassDetailModel = {
  ...DEFAULT_GRADING_CONFIG,
  found: false,
  isArchived: false,
  canManageRoster: false,
  componentWeights: NO_WEIGHTS,
  subjectName: '',
  subjectCode: null,
  sectionLabel: '',
  schoolYearLabel: null,
  meetingDays: [],
  startTime: null,
  endTime: null,
  schoolId: '',
  schoolYearId: '',
  room: null,
  accessMode: 'teacher_managed',
  subjectGroup: 'g1_10_languages',
  size: 0,
  markedToday: 0,
  presentToday: 0,
  lateToday: 0,
  absentToday: 0,
  excusedToday: 0,
  flaggedStudents: 0,
  riskCheckedAt: null,
  attendanceRate: null,
  recordedDays: 0,
  roster: [],
};
