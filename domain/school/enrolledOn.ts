type EnrolmentSpan = { enrolledAt: string; droppedAt: string | null };

/** Whether the learner was on the roster that day. The day of the drop still counts. */
export function isEnrolledOn({ enrolledAt, droppedAt }: EnrolmentSpan, date: string): boolean {
  return enrolledAt <= date && (!droppedAt || droppedAt >= date);
}
