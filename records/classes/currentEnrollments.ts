/** For the FROM of a query: who is on which roster now. A learner can be there twice. */
export const CURRENT_ENROLLMENTS = `enrollments JOIN students ON students.id = enrollments.student_id
  AND students.deleted_at IS NULL
  AND enrollments.deleted_at IS NULL AND enrollments.dropped_at IS NULL`;
