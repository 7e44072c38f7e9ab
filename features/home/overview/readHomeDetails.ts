import { CURRENT_ENROLLMENTS } from '@/records/classes/currentEnrollments';
import { compareTexts } from '@/records/compareTexts';
import { database } from '@/records/database';
import { type HomeDetails, NO_DETAILS } from './homeDetails';

/**
 * How many learners an assessment expects a score of, and how many have a valid one. Learners are
 * expected from the day of their enrolment on, each once.
 */
const SCORES = `
  WITH roster AS MATERIALIZED (
    SELECT student_id AS student, min(enrolled_at) AS since FROM ${CURRENT_ENROLLMENTS}
    WHERE class_id = ?1 GROUP BY student_id)
  SELECT id, class_id AS classId, name, item_date AS date,
    (SELECT count(*) FROM roster WHERE since <= item_date) AS expected,
    (SELECT count(DISTINCT student) FROM grade_scores JOIN roster ON student = student_id
      WHERE grade_item_id = grade_items.id AND grade_scores.deleted_at IS NULL
        AND score BETWEEN 0 AND max_score AND since <= item_date) AS scored
  FROM grade_items
  WHERE class_id = ?1 AND deleted_at IS NULL AND item_date <= ?2`;

type ScoresRow = {
  id: string;
  classId: string;
  name: string;
  date: string;
  expected: number;
  scored: number;
};

/** The unscored assessments of some classes up to a day, and whether it is a school day. */
export async function readHomeDetails(
  classIds: readonly string[],
  { schoolId, schoolYearId, day }: { schoolId: string; schoolYearId: string | null; day: string },
): Promise<HomeDetails> {
  if (classIds.length === 0) return { ...NO_DETAILS, date: day };
  const calendar = schoolYearId
    ? await database
        .collection('school_days')
        .where({ schoolId, schoolYearId, date: day, deletedAt: null })
        .fetch()
    : [];
  const items: ScoresRow[] = [];
  // One class at a time: the browser has a single connection, and a save gets its turn in between.
  for (const classId of classIds) {
    items.push(...(await database.sql<ScoresRow>(SCORES, [classId, day])));
  }
  return {
    date: day,
    isSchoolDay: calendar.length === 0 ? null : calendar.every((each) => each.isSchoolDay),
    gradeExpected: items.reduce((sum, { expected }) => sum + expected, 0),
    gradeScored: items.reduce((sum, { scored }) => sum + scored, 0),
    gradeGaps: items
      .filter(({ expected, scored }) => scored < expected)
      .sort(byDateAndName)
      .map(({ id, classId, name, expected, scored }) => ({
        classId,
        itemId: id,
        name,
        missing: expected - scored,
      })),
  };
}

function byDateAndName(a: ScoresRow, b: ScoresRow): number {
  if (a.date !== b.date) return a.date < b.date ? -1 : 1;
  return compareTexts(a.name, b.name) || compareTexts(a.id, b.id);
}
