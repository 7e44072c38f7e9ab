import { computeClassGrade } from '@/domain/grading/classGrade';
import { assessmentCodes, type ClassSnapshot } from '@/domain/grading/classSnapshot';
import { areUsableWeights } from '@/domain/grading/classWeights';
import type { ComponentWeights, GradeComponent } from '@/domain/grading/gradeComponents';
import { type GradingConfig, normalizeGradingConfig } from '@/domain/grading/gradingConfig';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import type { AssessmentScore, ClassGrade } from '@/domain/grading/quarterGrade';
import {
  evaluateAttendanceRisk,
  evaluateGradeRisk,
  type RiskFinding,
} from '@/domain/grading/riskFindings';
import {
  type ResolvedThresholds,
  resolveThresholds,
  type ThresholdValues,
} from '@/domain/grading/riskThresholds';
import { type AttendanceBreakdown, countByStatus } from '@/domain/school/attendanceBreakdown';

type Student = ClassSnapshot['students'][number];
type Enrolment = ClassSnapshot['enrollments'][number];
type Mark = ClassSnapshot['attendance'][number];

export type LearnerReport = {
  student: Student;
  attendance: AttendanceBreakdown;
  recordedSessions: number;
  /** The grade; null when the subject's weights can't be used. */
  grade: ClassGrade | null;
  thresholds: ResolvedThresholds;
  findings: RiskFinding[];
  quarter: number;
  gradingConfig: GradingConfig;
};

/** Sums up one learner in one grading period, with attendance up to a date key. */
export function buildLearnerReport(
  snapshot: ClassSnapshot,
  studentId: string,
  period: number,
  asOf: string,
): LearnerReport {
  const gradingConfig = normalizeGradingConfig(snapshot.class);
  if (!isValidPeriod(gradingConfig.gradingSystem, period)) {
    throw new RangeError('Choose a valid grading period for this class.');
  }
  const student = snapshot.students.find((row) => row.id === studentId);
  const enrolment = snapshot.enrollments.find((row) => row.student_id === studentId);
  if (!student || !enrolment) {
    throw new Error('The student is not in this class.');
  }

  const marks = countedMarks(snapshot, enrolment, asOf);
  const attendance = countByStatus(marks);
  const grade = gradeOf(snapshot, studentId, period, gradingConfig);
  const thresholds = thresholdsOf(snapshot);
  const figures = {
    sessions: marks.length,
    absences: attendance.absent,
    consecutiveAbsences: latestAbsences(marks),
  };
  const gradeFinding = evaluateGradeRisk(grade?.quarterlyGrade, thresholds);
  return {
    student,
    attendance,
    recordedSessions: marks.length,
    grade,
    thresholds,
    findings: [
      ...evaluateAttendanceRisk(figures, thresholds),
      ...(gradeFinding ? [gradeFinding] : []),
    ],
    quarter: period,
    gradingConfig,
  };
}

/** The learner's marks of the school year while enrolled, newest first. */
function countedMarks({ attendance, year }: ClassSnapshot, enrolment: Enrolment, asOf: string) {
  const { student_id, enrolled_at, dropped_at } = enrolment;
  return attendance
    .filter(
      ({ student_id: of, date }) =>
        of === student_id &&
        date <= asOf &&
        date >= year.start_date &&
        date <= year.end_date &&
        date >= enrolled_at &&
        (dropped_at === null || date <= dropped_at),
    )
    .sort((a, b) => Number(a.date < b.date) - Number(a.date > b.date));
}

function latestAbsences(newestFirst: readonly Mark[]): number {
  const end = newestFirst.findIndex((mark) => mark.status !== 'absent');
  return end === -1 ? newestFirst.length : end;
}

function gradeOf(
  snapshot: ClassSnapshot,
  studentId: string,
  period: number,
  config: GradingConfig,
): ClassGrade | null {
  const scores = scoresOf(snapshot, studentId, period);
  if (scores.some(({ score, maxScore }) => score !== null && score > maxScore)) {
    throw new Error('A saved score exceeds the assessment maximum.');
  }
  const weights = subjectWeights(snapshot);
  const hasProfileWeights =
    config.gradingProfile !== null && config.gradingProfile !== 'legacy_subject';
  return hasProfileWeights || areUsableWeights(weights)
    ? computeClassGrade(scores, weights, config)
    : null;
}

function scoresOf(
  { items, scores }: ClassSnapshot,
  studentId: string,
  period: number,
): AssessmentScore[] {
  const ofLearner = scores.filter((row) => row.student_id === studentId);
  return items
    .filter((item) => item.quarter === period)
    .map((item) => ({
      ...assessmentCodes(item),
      maxScore: item.max_score,
      score: ofLearner.find((row) => row.grade_item_id === item.id)?.score ?? null,
    }));
}

function subjectWeights({ weights }: ClassSnapshot): ComponentWeights {
  const weightOf = (component: GradeComponent) =>
    weights.find((row) => row.component === component)?.weight ?? 0;
  return {
    written_work: weightOf('written_work'),
    performance_task: weightOf('performance_task'),
    quarterly_assessment: weightOf('quarterly_assessment'),
  };
}

function thresholdsOf({ class: cls, thresholds }: ClassSnapshot): ResolvedThresholds {
  const ruleOf = (classId: string | null): ThresholdValues | null => {
    const row = thresholds.find((rule) => rule.class_id === classId);
    return row
      ? {
          consecutiveAbsences: row.consecutive_absences,
          absenceRateAbovePct: row.absence_rate_pct,
          failingGradeBelow: row.failing_grade_below,
        }
      : null;
  };
  return resolveThresholds(ruleOf(cls.id), ruleOf(null));
}

/** The enrolments that count on a date. */
export function activeEnrolments(snapshot: ClassSnapshot, date: string): Enrolment[] {
  const students = new Set(snapshot.students.map((student) => student.id));
  return snapshot.enrollments.filter(
    (row) => row.dropped_at === null && row.enrolled_at <= date && students.has(row.student_id),
  );
}
