import {
  type ResolvedThresholds,
  resolveThresholds,
  type ThresholdValues,
} from '@/domain/grading/riskThresholds';
import { requireClassAccess } from '@/records/access/accessRules';
import { database } from '@/records/database';
import type { ThresholdRule } from '@/records/models';

/** The numbers by which the nightly check flags the learners of a class. */
export async function readClassThresholds(classId: string): Promise<ResolvedThresholds> {
  const { schoolId } = await requireClassAccess(classId, 'read');
  const rules = await database
    .collection('threshold_rules')
    .where({ schoolId, deletedAt: null })
    .fetch();
  return resolveThresholds(
    valuesOf(rules.find((rule) => rule.classId === classId)),
    valuesOf(rules.find((rule) => !rule.classId)),
  );
}

const valuesOf = (rule: ThresholdRule | undefined): ThresholdValues | null =>
  rule
    ? {
        consecutiveAbsences: rule.consecutiveAbsences,
        absenceRateAbovePct: rule.absenceRatePct,
        failingGradeBelow: rule.failingGradeBelow,
      }
    : null;
