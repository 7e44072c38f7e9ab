import { dateKey } from '@/domain/schedule/dateKeys';
import { oneOf } from '@/platform/database/comparisons';
import { classTitle } from '../classes/classTitle';
import { readTeacherClasses } from '../classes/teacherClasses';
import { database } from '../database';
import type { AtRiskFlag } from '../models';
import { type RiskFigures, reasonLabel, riskExplanation, riskFigures } from './riskTexts';

/** An open flag, ready to show. */
export type FlagCard = {
  id: string;
  /** "critical", or else a warning. */
  severity: string;
  /** The reason's label; nothing for a reason that the app doesn't know. */
  reason: string | undefined;
  studentId: string;
  classId: string;
  studentName: string;
  classLabel: string;
  why: string | undefined;
  figures: RiskFigures | null | undefined;
  /** When the flag was raised, in epoch milliseconds. */
  flaggedAt: number;
};

/** How far the nightly check has reached the teacher's classes. */
export type RiskFreshness = {
  classes: number;
  neverChecked: number;
  /** When the check last ran, in epoch milliseconds. */
  lastCheckedAt: number | null;
};

export const NEVER_CHECKED: RiskFreshness = { classes: 0, neverChecked: 0, lastCheckedAt: null };

export function criticalThenNewest(a: AtRiskFlag, b: AtRiskFlag): number {
  const isCritical = (flag: AtRiskFlag) => Number(flag.severity === 'critical');
  return isCritical(b) - isCritical(a) || b.flaggedAt.getTime() - a.flaggedAt.getTime();
}

/** The open flags of the teacher's current classes, the most pressing first, and how fresh they are. */
export async function readAtRiskFlags(
  teacherId: string,
  workspaceId: string,
  schoolYearId: string | null = null,
): Promise<{ flags: FlagCard[]; freshness: RiskFreshness }> {
  const today = dateKey(new Date());
  const { cards, openFlags } = await readTeacherClasses(
    teacherId,
    today,
    workspaceId,
    schoolYearId,
  );
  const students = await database
    .collection('students')
    .where({ id: oneOf(openFlags.map(({ studentId }) => studentId)) })
    .fetch();
  const names = new Map(students.map(({ id, displayName }) => [id, displayName]));
  const classLabels = new Map(cards.map((card) => [card.id, classTitle(card)]));
  const flags = [...openFlags].sort(criticalThenNewest).map((flag) => ({
    id: flag.id,
    severity: flag.severity,
    reason: reasonLabel(flag.reason),
    studentId: flag.studentId,
    classId: flag.classId,
    studentName: names.get(flag.studentId) ?? 'Unknown student',
    classLabel: classLabels.get(flag.classId) ?? '',
    why: riskExplanation(flag.reason, flag.details),
    figures: riskFigures(flag.reason, flag.details),
    flaggedAt: flag.flaggedAt.getTime(),
  }));
  return { flags, freshness: riskFreshness(cards) };
}

function riskFreshness(classes: readonly { riskCheckedAt: number | null }[]): RiskFreshness {
  const checks = classes.flatMap(({ riskCheckedAt }) => riskCheckedAt ?? []);
  return {
    classes: classes.length,
    neverChecked: classes.length - checks.length,
    lastCheckedAt: checks.length > 0 ? Math.max(...checks) : null,
  };
}
