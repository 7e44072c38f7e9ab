import { changedColumns, type StoredRow } from './storedRow';

/** What a snapshot tells about the records that unsent work belongs to. */
export type SnapshotFacts = {
  classes: readonly { id: string; isArchived: boolean; isTeacherManaged: boolean }[];
  schools: readonly { id: string; isPersonal: boolean }[];
  memberships: readonly { schoolId: string; profileId: string; status: string }[];
  students: readonly { id: string; schoolId: string }[];
  gradeItems: readonly { id: string; classId: string }[];
  holds: (table: string, id: string) => boolean;
  /** Whether the snapshot lists the row as deleted. */
  listsDeleted: (table: string, id: string) => boolean;
};

export type UnsentRow = { table: string; row: StoredRow };

/** Records of a school's own set-up, which a teacher keeps in the personal workspace. */
const WORKSPACE_TABLES = [
  'school_years',
  'grade_levels',
  'sections',
  'subjects',
  'grade_components',
  'students',
];

const READ_ONLY_TABLES = [
  'schools',
  'school_memberships',
  'at_risk_flags',
  'threshold_rules',
  'school_days',
  'account_notices',
];

type Grants = ReturnType<typeof grantsOf>;

function grantsOf(facts: SnapshotFacts, unsent: readonly UnsentRow[], ownerId: string) {
  const rowsOf = (table: string) =>
    unsent.filter((change) => change.table === table).map(({ row }) => row);
  const newRowsOf = (table: string) => rowsOf(table).filter((row) => row._status === 'created');
  const isOwnManaged = (row: StoredRow) =>
    row.teacher_id === ownerId && row.access_mode === 'teacher_managed';

  const activeSchools = new Set(
    facts.memberships
      .filter(({ profileId, status }) => profileId === ownerId && status === 'active')
      .map(({ schoolId }) => schoolId),
  );
  const personalSchools = new Set(
    facts.schools.filter(({ isPersonal }) => isPersonal).map(({ id }) => id),
  );
  const isOwnWorkspace = (schoolId: unknown) =>
    personalSchools.has(String(schoolId)) && activeSchools.has(String(schoolId));

  const knownClasses = new Set(facts.classes.map(({ id }) => id));
  const newClasses = newRowsOf('classes')
    .filter((row) => isOwnManaged(row) && activeSchools.has(String(row.school_id)))
    .map(({ id }) => id);
  // The upload that restores a class brings what was recorded in it since.
  const restoredClasses = rowsOf('classes')
    .filter((row) => isOwnManaged(row) && knownClasses.has(row.id) && row.is_archived === false)
    .filter((row) => changedColumns(row).includes('is_archived'))
    .map(({ id }) => id);
  const classes = new Set([...knownClasses, ...newClasses]);
  const openClasses = new Set([
    ...facts.classes.filter(({ isArchived }) => !isArchived).map(({ id }) => id),
    ...newClasses,
    ...restoredClasses,
  ]);
  const managedClasses = new Set([
    ...facts.classes.filter(({ isTeacherManaged }) => isTeacherManaged).map(({ id }) => id),
    ...newClasses,
  ]);

  const students = new Set([
    ...facts.students.map(({ id }) => id),
    ...newRowsOf('students')
      .filter((row) => isOwnWorkspace(row.school_id))
      .map(({ id }) => id),
  ]);
  const schoolOfStudent = new Map([
    ...facts.students.map(({ id, schoolId }) => [id, schoolId] as const),
    ...rowsOf('students').map((row) => [row.id, String(row.school_id)] as const),
  ]);

  const gradeItems = new Set([
    ...facts.gradeItems.map(({ id }) => id),
    ...newRowsOf('grade_items')
      .filter((row) => openClasses.has(String(row.class_id)))
      .map(({ id }) => id),
  ]);
  const classOfGradeItem = new Map([
    ...facts.gradeItems.map(({ id, classId }) => [id, classId] as const),
    ...rowsOf('grade_items').map((row) => [row.id, String(row.class_id)] as const),
  ]);

  return {
    classes,
    openClasses,
    managedClasses,
    students,
    gradeItems,
    isOwnManaged,
    isOwnWorkspace,
    isInPersonalSchool: (studentId: unknown) =>
      personalSchools.has(schoolOfStudent.get(String(studentId)) ?? ''),
    isOfOpenClass: (gradeItemId: unknown) =>
      openClasses.has(classOfGradeItem.get(String(gradeItemId)) ?? ''),
  };
}

/** Whether the records that the row belongs to are still there for the account to work on. */
function hasOpenParents(grants: Grants, table: string, row: StoredRow): boolean {
  const classId = String(row.class_id);
  if ('class_id' in row && !(grants.classes.has(classId) && grants.openClasses.has(classId))) {
    return false;
  }
  if (
    'grade_item_id' in row &&
    !(grants.gradeItems.has(String(row.grade_item_id)) && grants.isOfOpenClass(row.grade_item_id))
  ) {
    return false;
  }
  if ('student_id' in row && !grants.students.has(String(row.student_id))) return false;
  if (table === 'enrollments') return grants.managedClasses.has(classId);
  return table !== 'parent_contacts' || grants.isInPersonalSchool(row.student_id);
}

/**
 * Tells whether the account may still write an unsent row, as far as the snapshot shows. What it
 * may not is quarantined instead of sent.
 */
export function accessRule(
  facts: SnapshotFacts,
  unsent: readonly UnsentRow[],
  ownerId: string,
): (table: string, row: StoredRow) => boolean {
  const grants = grantsOf(facts, unsent, ownerId);
  return (table, row) => {
    if (facts.listsDeleted(table, row.id) || !hasOpenParents(grants, table, row)) return false;
    if (table === 'classes') return grants.isOwnManaged(row) && grants.classes.has(row.id);
    if (WORKSPACE_TABLES.includes(table)) return grants.isOwnWorkspace(row.school_id);
    if (READ_ONLY_TABLES.includes(table)) return false;
    return row._status === 'created' || facts.holds(table, row.id);
  };
}
