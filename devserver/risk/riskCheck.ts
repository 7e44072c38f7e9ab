import type { ClassSnapshot } from '@/domain/grading/classSnapshot';
import { normalizeGradingConfig } from '@/domain/grading/gradingConfig';
import { currentQuarter, isValidPeriod, PERIOD_COUNT } from '@/domain/grading/gradingPeriods';
import { activeEnrolments, buildLearnerReport } from '@/domain/grading/learnerReport';
import type { RiskFinding } from '@/domain/grading/riskFindings';
import type { Records } from '../backend';
import { manilaDateKey } from '../manilaDates';
import { type ClassRecords, recordsByClass } from './classRecords';

type RiskCheck = {
  classes: number;
  open: number;
  /** The classes that could not be checked, with the reason. Their flags stay as they were. */
  leftOut: { classId: string; reason: string }[];
};

/** The nightly check: raises, renews and resolves the flags of every open class. */
export function checkRisks(records: Records): RiskCheck {
  const { store, clock } = records;
  const date = manilaDateKey(clock.now());
  const classes = recordsByClass(store, date);
  const leftOut: RiskCheck['leftOut'] = [];
  for (const cls of classes) {
    try {
      store.write(() => checkClass(records, cls, date));
    } catch (error) {
      // Two phones can make records that neither would have taken: a score above a lowered maximum.
      leftOut.push({ classId: cls.snapshot.class.id, reason: String(error) });
    }
  }
  const open = store.where('at_risk_flags', (flag) => flag.resolved_at === null).length;
  return { classes: classes.length - leftOut.length, open, leftOut };
}

function checkClass(records: Records, cls: ClassRecords, date: string): void {
  const { store, clock } = records;
  const { id } = cls.snapshot.class;
  const now = clock.iso();
  const resolve = (flag: ClassRecords['openFlags'][number]) =>
    store.put('at_risk_flags', { ...flag, resolved_at: now, updated_at: now });
  const enrolled = new Set<string>();
  for (const { student_id } of activeEnrolments(cls.snapshot, date)) {
    enrolled.add(student_id);
    const findings = findingsOf(cls.ofLearner(student_id), student_id, date);
    const flags = cls.openFlags.filter((flag) => flag.student_id === student_id);
    for (const finding of findings) {
      const known = flags.find(({ reason }) => reason === finding.reason);
      store.put('at_risk_flags', {
        ...(known ?? newFlag(records, id, student_id)),
        ...valuesOf(finding),
        updated_at: now,
      });
    }
    for (const flag of flags) {
      if (!findings.some(({ reason }) => reason === flag.reason)) resolve(flag);
    }
  }
  for (const flag of cls.openFlags) if (!enrolled.has(flag.student_id)) resolve(flag);
  store.update('classes', id, { risk_evaluated_at: now, updated_at: now });
}

/** Judges the latest grading period in which the learner has a grade. */
function findingsOf(snapshot: ClassSnapshot, studentId: string, date: string): RiskFinding[] {
  const { gradingSystem } = normalizeGradingConfig(snapshot.class);
  const quarter = currentQuarter(new Date(`${date}T12:00`));
  const running = isValidPeriod(gradingSystem, quarter) ? quarter : PERIOD_COUNT[gradingSystem];
  const report = (period: number) => buildLearnerReport(snapshot, studentId, period, date);
  let latest = report(running);
  for (let period = running - 1; period > 0 && !latest.grade?.quarterlyGrade; period -= 1) {
    latest = report(period);
  }
  return latest.findings;
}

function valuesOf({ reason, severity, observed, threshold, source }: RiskFinding) {
  return { reason, severity, details: { observed, threshold, source } };
}

function newFlag({ clock, newId }: Records, classId: string, studentId: string) {
  const now = clock.iso();
  const times = { flagged_at: now, resolved_at: null, created_at: now, deleted_at: null };
  return { id: newId(), student_id: studentId, class_id: classId, ...times };
}
