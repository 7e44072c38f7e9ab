import { listedName } from '@/domain/people/learnerNames';
import { database } from '../database';

export type CurrentLearner = { id: string; name: string; lrn: string };

/** One text for all of them: rows cost a phone far more. */
const LEARNERS = `
  SELECT json_group_array(json_object('id', id, 'firstName', first_name, 'lastName', last_name,
    'suffix', suffix, 'lrn', lrn) ORDER BY rowid) AS learners
  FROM students
  WHERE deleted_at IS NULL AND id IN (
    SELECT student_id FROM enrollments
    WHERE class_id = ? AND dropped_at IS NULL AND deleted_at IS NULL)`;

type LearnerFields = Parameters<typeof listedName>[0] & { id: string; lrn: string };

/** The learners who are enrolled in a class now, in no order. */
export async function readCurrentLearners(classId: string): Promise<CurrentLearner[]> {
  const [row] = await database.sql<{ learners: string }>(LEARNERS, [classId]);
  const learners: LearnerFields[] = JSON.parse(row?.learners ?? '[]');
  return learners.map((learner) => ({
    id: learner.id,
    name: listedName(learner),
    lrn: learner.lrn,
  }));
}
