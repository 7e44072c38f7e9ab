import type { SyncedTableName } from '@/records/schema/tables';
import type { Store } from '../store/store';
import type { WireRow } from '../store/wireRows';

export type Snapshot = { [Name in SyncedTableName]: WireRow<Name>[] };

const isLive = (row: { deleted_at: string | null }) => row.deleted_at === null;
const idsOf = (rows: readonly { id: string }[]) => new Set(rows.map(({ id }) => id));

export function activeSchoolIds(store: Store, userId: string): Set<string> {
  const memberships = store.where(
    'school_memberships',
    (row) => row.profile_id === userId && row.status === 'active',
  );
  return new Set(memberships.map((row) => row.school_id));
}

/** The classes that a teacher may read: their own, and the school's while they belong to it. */
export function classesOf(store: Store, userId: string): WireRow<'classes'>[] {
  const schools = activeSchoolIds(store, userId);
  return store.where(
    'classes',
    (row) =>
      row.teacher_id === userId &&
      isLive(row) &&
      (row.access_mode === 'teacher_managed' || schools.has(row.school_id)),
  );
}

/** Everything that an account may see, without rows whose parents are deleted. */
export function visibleRecords(store: Store, userId: string): Snapshot {
  const classes = classesOf(store, userId);
  const schoolIds = activeSchoolIds(store, userId);
  for (const row of classes) schoolIds.add(row.school_id);
  const schools = store.where('schools', (row) => schoolIds.has(row.id) && isLive(row));
  const personalIds = idsOf(schools.filter((school) => school.is_personal));
  const ofSchools = (row: { school_id: string; deleted_at: string | null }) =>
    isLive(row) && schoolIds.has(row.school_id);

  const classIds = idsOf(classes);
  const ofClasses = (row: { class_id: string; deleted_at: string | null }) =>
    isLive(row) && classIds.has(row.class_id);
  const enrolled = new Set(store.where('enrollments', ofClasses).map((row) => row.student_id));
  const students = store.where(
    'students',
    (row) => isLive(row) && (personalIds.has(row.school_id) || enrolled.has(row.id)),
  );
  const studentIds = idsOf(students);
  const ofRoster = (row: { class_id: string; student_id: string; deleted_at: string | null }) =>
    ofClasses(row) && studentIds.has(row.student_id);
  const gradeItems = store.where('grade_items', ofClasses);
  const itemIds = idsOf(gradeItems);

  return {
    grade_levels: store.where('grade_levels', ofSchools),
    sections: store.where('sections', ofSchools),
    subjects: store.where('subjects', ofSchools),
    classes,
    students,
    enrollments: store.where('enrollments', ofRoster),
    attendance: store.where('attendance', ofRoster),
    at_risk_flags: store.where('at_risk_flags', ofRoster),
    school_years: store.where('school_years', ofSchools),
    grade_components: store.where('grade_components', ofSchools),
    grade_items: gradeItems,
    grade_scores: store.where(
      'grade_scores',
      (row) => isLive(row) && itemIds.has(row.grade_item_id) && studentIds.has(row.student_id),
    ),
    schools,
    school_memberships: store.where('school_memberships', (row) => row.profile_id === userId),
    threshold_rules: store.where(
      'threshold_rules',
      (row) => ofSchools(row) && (row.class_id === null || classIds.has(row.class_id)),
    ),
    school_days: store.where('school_days', ofSchools),
    parent_contacts: store.where(
      'parent_contacts',
      (row) => isLive(row) && studentIds.has(row.student_id),
    ),
    account_notices: store.where(
      'account_notices',
      (row) => isLive(row) && row.profile_id === userId,
    ),
  };
}
