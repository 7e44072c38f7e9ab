/*
 * Compares attendance figures and grades with resolved thresholds and returns findings, which can
 * later be put into words. Both evaluate functions build their results through finding, which
 * copies the limit and its source, so a finding can be described without the thresholds at hand.
 * Attendance can yield no, one or two findings, the streak before the rate; a grade yields one or
 * null.
 */
import type {
  ResolvedThreshold,
  ResolvedThresholds,
  ThresholdSource,
} from '@/domain/grading/riskThresholds';

/**
 * RiskReason derives from this list. A new reason also needs a case in riskReasonLabel and in
 * describeRiskFinding, or both return null for it.
 */
export const RISK_REASONS = ['consecutive_absences', 'absence_rate', 'failing_grade'] as const;

export type RiskReason = (typeof RISK_REASONS)[number];

export type RiskSeverity = 'warning' | 'critical';

/** When a finding is critical: from twice an attendance limit, or 5 points below a grade. */
export const RISK_ESCALATION = { multiplier: 2, criticalGradeMargin: 5 } as const;

export type AttendanceFigures = {
  sessions: number;
  absences: number;
  /** The absences in a row up to the latest recorded session. */
  consecutiveAbsences: number;
};

export type RiskFinding = {
  reason: RiskReason;
  severity: RiskSeverity;
  /**
   * For an absence rate this is the percentage rounded to one decimal, so it can't be used to work
   * out the severity again.
   */
  observed: number;
  threshold: number;
  source: ThresholdSource;
};

export function evaluateAttendanceRisk(
  { sessions, absences, consecutiveAbsences }: AttendanceFigures,
  thresholds: ResolvedThresholds,
): RiskFinding[] {
  // Without sessions there is no rate to speak of, and the streak is left out as well, whatever
  // its value.
  if (sessions <= 0) {
    return [];
  }
  const findings: RiskFinding[] = [];

  const streak = thresholds.consecutiveAbsences;
  // Reaching the streak limit is enough, whereas the rate below must exceed its limit.
  if (consecutiveAbsences >= streak.value) {
    const isCritical = consecutiveAbsences >= streak.value * RISK_ESCALATION.multiplier;
    findings.push(finding('consecutive_absences', consecutiveAbsences, streak, isCritical));
  }

  // Compared without dividing: 7 absences in 50 sessions are 14 %, not a trace more.
  const rate = thresholds.absenceRateAbovePct;
  if (absences * 100 > rate.value * sessions) {
    // Exactly twice the limit is already critical: 14 absences in 50 sessions against 14 % give
    // 1400 >= 1400.
    const isCritical = absences * 100 >= rate.value * sessions * RISK_ESCALATION.multiplier;
    // Scaling by 1000 before the division keeps tenths: 2 of 12 gives 166.67, rounded to 167 and
    // shown as 16.7.
    const shownRate = Math.round((absences * 1000) / sessions) / 10;
    findings.push(finding('absence_rate', shownRate, rate, isCritical));
  }
  return findings;
}

export function evaluateGradeRisk(
  grade: number | null | undefined,
  { failingGradeBelow }: ResolvedThresholds,
): RiskFinding | null {
  // The loose comparison covers undefined as well as null, so a missing grade is no risk.
  if (grade == null || grade >= failingGradeBelow.value) {
    return null;
  }
  // With a limit of 75, grades of 70 and less are critical, and those between 70 and 75 are
  // warnings.
  const isCritical = grade <= failingGradeBelow.value - RISK_ESCALATION.criticalGradeMargin;
  return finding('failing_grade', grade, failingGradeBelow, isCritical);
}

function finding(
  reason: RiskReason,
  observed: number,
  { value, source }: ResolvedThreshold,
  isCritical: boolean,
): RiskFinding {
  const severity = isCritical ? 'critical' : 'warning';
  return { reason, severity, observed, threshold: value, source };
}

/**
 * Accepts any value, and the strict comparison of switch gives null for whatever is not a known
 * reason.
 */
export function riskReasonLabel(reason: unknown): string | null {
  switch (reason) {
    case 'consecutive_absences':
      return 'Consecutive Absences';
    case 'absence_rate':
      return 'Absence Rate';
    case 'failing_grade':
      return 'Failing Grade';
    default:
      return null;
  }
}

const SOURCE_NAMES: Record<ThresholdSource, string> = {
  class: 'this class',
  school: 'the school',
  system: 'the ELOM default',
};

export function describeRiskFinding(finding: RiskFinding): string | null {
  const { reason, observed, threshold } = finding;
  const source = SOURCE_NAMES[finding.source];
  switch (reason) {
    case 'consecutive_absences':
      return `${observed} consecutive absences (${source}: ${threshold}).`;
    case 'absence_rate':
      return `Absent in ${observed}% of recorded sessions (${source}: above ${threshold}%).`;
    case 'failing_grade':
      return `Quarterly grade ${observed} (${source}: below ${threshold}).`;
    default:
      return null;
  }
}
