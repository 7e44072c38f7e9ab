/*
 * Follows a threshold rule from its merge with the defaults to the sentence that reports a
 * finding. resolveThresholds picks each limit, the two evaluate functions compare figures with
 * those limits, and describeRiskFinding words the outcome. Many cases sit exactly on a limit or
 * right beside it, since that is where a changed comparison or a rounding slip would show.
 */
import {
  describeRiskFinding,
  evaluateAttendanceRisk,
  evaluateGradeRisk,
  RISK_REASONS,
  riskReasonLabel,
} from '@/domain/grading/riskFindings';
import { resolveThresholds } from '@/domain/grading/riskThresholds';

/**
 * Arguments go in the order streak, rate, grade; null leaves that threshold to the next level.
 */
const rule = (
  consecutiveAbsences: number | null,
  absenceRateAbovePct: number | null,
  failingGradeBelow: number | null,
) => ({ consecutiveAbsences, absenceRateAbovePct, failingGradeBelow });

/**
 * With neither rule given, the limits are 3 absences in a row, a rate above 15 % and a grade below
 * 75.
 */
const DEFAULTS = resolveThresholds(null, null);

test('each threshold comes from the class, else the school, else the defaults', () => {
  expect(DEFAULTS).toEqual({
    failingGradeBelow: { value: 75, source: 'system' },
    consecutiveAbsences: { value: 3, source: 'system' },
    absenceRateAbovePct: { value: 15, source: 'system' },
  });
  // The class sets only the rate, so its 10 beats the school's 20. The streak falls through to the
  // school's 5, and the grade, set by neither, stays at 75.
  expect(resolveThresholds(rule(null, 10, null), rule(5, 20, null))).toEqual({
    failingGradeBelow: { value: 75, source: 'system' },
    consecutiveAbsences: { value: 5, source: 'school' },
    absenceRateAbovePct: { value: 10, source: 'class' },
  });
});

test.each([
  [2, null],
  [3, 'warning'],
  [5, 'warning'],
  [6, 'critical'],
])('%i absences in a row: %p', (consecutiveAbsences, severity) => {
  // No absences in 100 sessions rule out a rate finding, so the first entry can only be the
  // streak's. The limit of 3 doubles to 6, where critical begins.
  const figures = { sessions: 100, absences: 0, consecutiveAbsences };
  expect(evaluateAttendanceRisk(figures, DEFAULTS)[0]?.severity ?? null).toBe(severity);
});

test.each([
  ['equal to the limit', 15, 100, 15, null, null],
  ['equal to a limit that binary fractions miss', 7, 50, 14, null, null],
  ['just above', 151, 1000, 15, 15.1, 'warning'],
  ['rounded', 2, 12, 15, 16.7, 'warning'],
  ['with an exact half, which rounds up', 33, 200, 15, 16.5, 'warning'],
  ['with an exact half of a tenth', 13, 80, 15, 16.3, 'warning'],
  ['at twice the limit', 30, 100, 15, 30, 'critical'],
  ['at twice a limit that binary fractions miss', 14, 50, 14, 28, 'critical'],
  ['without any session', 5, 0, 15, null, null],
])('an absence rate %s', (_case, absences, sessions, limit, observed, severity) => {
  // A streak limit of 99 against a streak of 0 leaves the rate as the only possible finding.
  const thresholds = resolveThresholds(rule(99, limit, null), null);
  const figures = { sessions, absences, consecutiveAbsences: 0 };
  const [finding] = evaluateAttendanceRisk(figures, thresholds);
  expect(finding?.observed ?? null).toBe(observed);
  expect(finding?.severity ?? null).toBe(severity);
});

// A grade equal to 75 passes, and critical starts at 75 - 5 = 70, that grade included.
test.each([
  [null, null],
  [75, null],
  [74, 'warning'],
  [71, 'warning'],
  [70, 'critical'],
])('a grade of %p: %p', (grade, severity) => {
  expect(evaluateGradeRisk(grade, DEFAULTS)?.severity ?? null).toBe(severity);
});

test('findings are told with where their limit comes from', () => {
  const school = resolveThresholds(null, rule(3, 15, 75));
  const figures = { sessions: 12, absences: 2, consecutiveAbsences: 4 };
  // Both attendance limits are crossed: 4 is at least 3, and 2 * 100 = 200 exceeds 15 * 12 = 180.
  const findings = [...evaluateAttendanceRisk(figures, school), evaluateGradeRisk(74, DEFAULTS)];
  expect(findings.map((finding) => finding && describeRiskFinding(finding))).toEqual([
    '4 consecutive absences (the school: 3).',
    'Absent in 16.7% of recorded sessions (the school: above 15%).',
    'Quarterly grade 74 (the ELOM default: below 75).',
  ]);
  // 'toString' exists on every plain object, so it would expose a label lookup that reads
  // inherited names.
  expect([...RISK_REASONS, 'toString'].map(riskReasonLabel)).toEqual([
    'Consecutive Absences',
    'Absence Rate',
    'Failing Grade',
    null,
  ]);
});
