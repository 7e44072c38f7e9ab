export type PendingTableCount = {
  table: string;
  /** Words for the count: "attendance marks". */
  label: string;
  count: number;
  created: number;
  updated: number;
  deleted: number;
};

export const STUDENT_AVATAR_DRAFTS = 'student_avatar_drafts';

/** Words for one change and for several. */
const LABELS: Record<string, readonly [string, string]> = {
  attendance: ['attendance mark', 'attendance marks'],
  grade_scores: ['grade score', 'grade scores'],
  grade_items: ['grade item', 'grade items'],
  grade_components: ['grading setup', 'grading setups'],
  students: ['student', 'students'],
  enrollments: ['enrolment', 'enrolments'],
  classes: ['class', 'classes'],
  sections: ['section', 'sections'],
  subjects: ['subject', 'subjects'],
  school_years: ['school year', 'school years'],
  grade_levels: ['grade level', 'grade levels'],
  school_days: ['school day', 'school days'],
  parent_contacts: ['parent/guardian contact', 'parent/guardian contacts'],
  schools: ['workspace', 'workspaces'],
  school_memberships: ['workspace membership', 'workspace memberships'],
  join_requests: ['school join request', 'school join requests'],
  threshold_rules: ['alert rule', 'alert rules'],
  at_risk_flags: ['at-risk flag', 'at-risk flags'],
  account_notices: ['account notice', 'account notices'],
  [STUDENT_AVATAR_DRAFTS]: ['student profile', 'student profiles'],
};

export function pendingLabel(table: string, count: number): string {
  const words = LABELS[table];
  if (!words) return table.replaceAll('_', ' ');
  return count === 1 ? words[0] : words[1];
}

export function pendingInGroup(
  pending: readonly PendingTableCount[],
  tables: readonly string[],
): number {
  return pending
    .filter(({ table }) => tables.includes(table))
    .reduce((sum, { count }) => sum + count, 0);
}
