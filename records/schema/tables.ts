import { boolean, number, table, text, withColumns } from '@/platform/database/tableDefinition';

const indexed = { indexed: true } as const;
const optional = { optional: true } as const;

const STAMPS = [
  number('created_at'),
  number('updated_at', indexed),
  number('deleted_at', optional),
] as const;

// The tables as they were first created, then the groups of columns that later versions added.

export const gradeLevels = table('grade_levels', [
  text('school_id', indexed),
  text('name'),
  number('level_order'),
  ...STAMPS,
]);

export const sections = table('sections', [
  text('school_id', indexed),
  text('school_year_id', indexed),
  text('grade_level_id', indexed),
  text('name'),
  ...STAMPS,
]);

export const subjects = table('subjects', [
  text('school_id', indexed),
  text('name'),
  text('code', optional),
  text('weight_preset'),
  ...STAMPS,
]);

const CLASS_COLUMNS = [
  text('school_id', indexed),
  text('school_year_id', indexed),
  text('section_id', indexed),
  text('subject_id', indexed),
  text('teacher_id', indexed),
  text('access_mode'),
] as const;

export const classes = table('classes', [...CLASS_COLUMNS, ...STAMPS]);

export const students = table('students', [
  text('school_id', indexed),
  text('lrn', indexed),
  text('first_name'),
  text('middle_name', optional),
  text('last_name'),
  text('suffix', optional),
  text('sex', optional),
  text('birthdate', optional),
  ...STAMPS,
]);

export const enrollments = table('enrollments', [
  text('class_id', indexed),
  text('student_id', indexed),
  text('enrolled_at'),
  text('dropped_at', optional),
  ...STAMPS,
]);

export const attendance = table('attendance', [
  text('class_id', indexed),
  text('student_id', indexed),
  text('date', indexed),
  text('status'),
  text('remarks', optional),
  text('recorded_by'),
  ...STAMPS,
]);

export const atRiskFlags = table('at_risk_flags', [
  text('student_id', indexed),
  text('class_id', indexed),
  text('reason'),
  text('severity'),
  text('details'),
  number('flagged_at'),
  number('resolved_at', optional),
  ...STAMPS,
]);

export const schoolYears = table('school_years', [
  text('school_id', indexed),
  text('label'),
  text('start_date'),
  text('end_date'),
  boolean('is_active'),
  ...STAMPS,
]);

export const gradeComponents = table('grade_components', [
  text('school_id', indexed),
  text('subject_id', indexed),
  text('component'),
  number('weight'),
  ...STAMPS,
]);

export const gradeItems = table('grade_items', [
  text('class_id', indexed),
  number('quarter', indexed),
  text('component', indexed),
  text('name'),
  number('max_score'),
  text('item_date', optional),
  ...STAMPS,
]);

export const gradeScores = table('grade_scores', [
  text('grade_item_id', indexed),
  text('student_id', indexed),
  number('score', optional),
  text('recorded_by'),
  ...STAMPS,
]);

export const schools = table('schools', [text('name'), boolean('is_personal'), ...STAMPS]);

export const schoolMemberships = table('school_memberships', [
  text('school_id', indexed),
  text('profile_id', indexed),
  text('role'),
  text('status', indexed),
  number('joined_at'),
  number('deactivated_at', optional),
  number('created_at'),
  number('updated_at', indexed),
]);

export const thresholdRules = table('threshold_rules', [
  text('school_id', indexed),
  text('class_id', { optional: true, indexed: true }),
  number('consecutive_absences', optional),
  number('absence_rate_pct', optional),
  number('failing_grade_below', optional),
  ...STAMPS,
]);

export const schoolDays = table('school_days', [
  text('school_id', indexed),
  text('school_year_id', indexed),
  text('date', indexed),
  boolean('is_school_day'),
  text('note', optional),
  ...STAMPS,
]);

export const parentContacts = table('parent_contacts', [
  text('student_id', indexed),
  text('full_name'),
  text('relationship', optional),
  text('mobile_number', optional),
  text('email', optional),
  boolean('is_primary'),
  number('consent_given_at', optional),
  boolean('opted_out'),
  number('opted_out_at', optional),
  ...STAMPS,
]);

export const accountNotices = table('account_notices', [
  text('profile_id', indexed),
  text('kind'),
  text('title'),
  text('body'),
  text('details'),
  ...STAMPS,
]);

export const CLASS_SCHEDULE_COLUMNS = [
  text('meeting_days', optional),
  text('start_time', optional),
  text('end_time', optional),
  text('room', optional),
] as const;
export const CLASS_ARCHIVE_COLUMNS = [boolean('is_archived')] as const;
export const CLASS_RISK_COLUMNS = [number('risk_evaluated_at', optional)] as const;
export const SUBJECT_GROUP_COLUMNS = [text('subject_group', optional)] as const;
export const CLASS_GRADING_COLUMNS = [
  text('grading_system', optional),
  text('grading_profile', optional),
  text('grade_scale', optional),
] as const;
export const GRADE_ITEM_ASSESSMENT_COLUMNS = [
  text('assessment_part', optional),
  text('assessment_domain', optional),
] as const;
export const STUDENT_AVATAR_COLUMNS = [text('avatar_config', optional)] as const;
export const SCHOOL_LOGO_COLUMNS = [text('logo_url', optional)] as const;

/** The synchronised tables as they stand today, in the order in which sync goes through them. */
export const ALL_TABLES = [
  gradeLevels,
  sections,
  withColumns(subjects, ...SUBJECT_GROUP_COLUMNS),
  table('classes', [
    ...CLASS_COLUMNS,
    ...CLASS_SCHEDULE_COLUMNS,
    ...STAMPS,
    ...CLASS_ARCHIVE_COLUMNS,
    ...CLASS_RISK_COLUMNS,
    ...CLASS_GRADING_COLUMNS,
  ]),
  withColumns(students, ...STUDENT_AVATAR_COLUMNS),
  enrollments,
  attendance,
  atRiskFlags,
  schoolYears,
  gradeComponents,
  withColumns(gradeItems, ...GRADE_ITEM_ASSESSMENT_COLUMNS),
  gradeScores,
  withColumns(schools, ...SCHOOL_LOGO_COLUMNS),
  schoolMemberships,
  thresholdRules,
  schoolDays,
  parentContacts,
  accountNotices,
] as const;

export type SyncedTable = (typeof ALL_TABLES)[number];
export type SyncedTableName = SyncedTable['name'];

/** The one table that is kept on this phone alone. */
export const notes = table('notes', [text('body'), number('created_at')]);
