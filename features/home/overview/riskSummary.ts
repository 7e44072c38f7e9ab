import type { AtRiskFlag } from '@/records/models';

/** The open flags in numbers. A learner counts once, in however many classes. */
export type RiskSummary = {
  students: number;
  /** Learners with at least one critical flag. */
  critical: number;
  classes: number;
  flags: number;
  /** Flags that were not read in the inbox. */
  unread: number;
};

type Flag = Pick<AtRiskFlag, 'id' | 'studentId' | 'classId' | 'severity'>;

export function riskSummary(flags: readonly Flag[], readIds: ReadonlySet<string>): RiskSummary {
  const learnersOf = (some: readonly Flag[]) =>
    new Set(some.map(({ studentId }) => studentId)).size;
  return {
    students: learnersOf(flags),
    critical: learnersOf(flags.filter(({ severity }) => severity === 'critical')),
    classes: new Set(flags.map(({ classId }) => classId)).size,
    flags: flags.length,
    unread: flags.filter(({ id }) => !readIds.has(`flag:${id}`)).length,
  };
}
