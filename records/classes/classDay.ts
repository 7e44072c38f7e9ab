import { groupBy } from '@/domain/groupBy';
import { oneOf } from '@/platform/database/comparisons';
import { database } from '../database';
import type { AtRiskFlag } from '../models';
import { CURRENT_ENROLLMENTS } from './currentEnrollments';
import { FIRST_STATUS } from './firstStatus';

export type Place = { classId: string; studentId: string };
type ClassCounts = { size: number; marked: number; present: number; flagged: number };

export type ClassDay = {
  /** Who is on which roster that day, each learner once for each class. */
  roster: Place[];
  /** The open flags of learners on those rosters. */
  openFlags: AtRiskFlag[];
  counts: (classId: string) => ClassCounts;
};

const ROSTER = `
  SELECT DISTINCT class_id AS classId, student_id AS studentId FROM ${CURRENT_ENROLLMENTS}
  WHERE class_id IN (SELECT value FROM json_each(?1)) AND enrolled_at <= ?2`;

const MARKS = `
  SELECT class_id AS classId, student_id AS studentId, ${FIRST_STATUS}
  FROM attendance
  WHERE class_id IN (SELECT value FROM json_each(?1)) AND date = ?2 AND deleted_at IS NULL
  GROUP BY class_id, student_id`;

const placeKey = ({ classId, studentId }: Place) => `${classId}:${studentId}`;

/** Who is on the rosters of some classes on a day, each learner once for each class. */
export const readRosters = (classIds: readonly string[], day: string): Promise<Place[]> =>
  database.sql<Place>(ROSTER, [JSON.stringify(classIds), day]);

/** Each learner's classes, in the order of the classes. */
export function classesByLearner<Named extends { id: string }>(
  classes: readonly Named[],
  places: readonly Place[],
): Map<string, Named[]> {
  const placesOf = groupBy(places, ({ studentId }) => studentId);
  return new Map(
    [...placesOf].map(([studentId, found]) => {
      const ids = found.map(({ classId }) => classId);
      return [studentId, classes.filter(({ id }) => ids.includes(id))];
    }),
  );
}

/** Rosters, marks and open flags of some classes on a day. */
export async function readClassDay(classIds: readonly string[], day: string): Promise<ClassDay> {
  const [roster, marks, flags] = await Promise.all([
    readRosters(classIds, day),
    database.sql<Place & { status: string }>(MARKS, [JSON.stringify(classIds), day]),
    database
      .collection('at_risk_flags')
      .where({ classId: oneOf(classIds), resolvedAt: null, deletedAt: null })
      .fetch(),
  ]);

  const places = new Set(roster.map(placeKey));
  const openFlags = flags.filter((flag) => places.has(placeKey(flag)));
  const counts = new Map<string, ClassCounts>(
    classIds.map((id) => [id, { size: 0, marked: 0, present: 0, flagged: 0 }]),
  );
  const add = (classId: string, what: keyof ClassCounts) => {
    const count = counts.get(classId);
    if (count) count[what] += 1;
  };
  for (const { classId } of roster) add(classId, 'size');
  for (const { classId } of openFlags) add(classId, 'flagged');
  for (const mark of marks) {
    if (!places.has(placeKey(mark))) continue;
    add(mark.classId, 'marked');
    if (mark.status === 'present') add(mark.classId, 'present');
  }

  return {
    roster,
    openFlags,
    counts: (classId) => counts.get(classId) ?? { size: 0, marked: 0, present: 0, flagged: 0 },
  };
}
