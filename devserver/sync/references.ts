import type { SyncRow } from '@/domain/sync/changeSet';
import { Refusal } from '../http/answers';
import type { Store } from '../store/store';
import type { PushableTable } from './recordSchemas';

type ParentTable = 'schools' | PushableTable;

const REFERENCES: Record<PushableTable, Record<string, ParentTable>> = {
  school_years: { school_id: 'schools' },
  grade_levels: { school_id: 'schools' },
  sections: {
    school_id: 'schools',
    school_year_id: 'school_years',
    grade_level_id: 'grade_levels',
  },
  subjects: { school_id: 'schools' },
  classes: {
    school_id: 'schools',
    school_year_id: 'school_years',
    section_id: 'sections',
    subject_id: 'subjects',
  },
  students: { school_id: 'schools' },
  enrollments: { class_id: 'classes', student_id: 'students' },
  grade_components: { school_id: 'schools', subject_id: 'subjects' },
  grade_items: { class_id: 'classes' },
  grade_scores: { grade_item_id: 'grade_items', student_id: 'students' },
  attendance: { class_id: 'classes', student_id: 'students' },
  parent_contacts: { student_id: 'students' },
};

/** What a class may still refer to after it was deleted: the phone finds it again by its name. */
const MAY_BE_DELETED: readonly ParentTable[] = ['grade_levels', 'sections', 'subjects'];

/** Refuses a row that refers to a missing or deleted record, or to one of another school. */
export function requireParents(store: Store, table: PushableTable, row: SyncRow): void {
  const schools = new Set<string>();
  for (const [column, parentTable] of Object.entries(REFERENCES[table])) {
    const parent = store.find(parentTable, String(row[column]));
    const isThere = parent && (parent.deleted_at === null || MAY_BE_DELETED.includes(parentTable));
    if (!isThere) {
      throw new Refusal(422, 'invalid_record', `${table}.${column} refers to no record.`);
    }
    schools.add(schoolOf(store, parentTable, parent));
  }
  if (schools.size > 1) {
    throw new Refusal(422, 'invalid_record', `This row of ${table} refers to several schools.`);
  }
}

/** The school that a record belongs to, itself or through its parents. */
export function schoolOf(store: Store, table: ParentTable, row: SyncRow): string {
  if (table === 'schools') return row.id;
  const [[column, parentTable] = ['school_id', 'schools'] as const] = Object.entries(
    REFERENCES[table],
  );
  const parent = store.find(parentTable, String(row[column]));
  return parent ? schoolOf(store, parentTable, parent) : '';
}

/** The class that a record belongs to, if it belongs to one. */
export function classOf(store: Store, table: PushableTable, row: SyncRow) {
  if (table === 'grade_scores') {
    const item = store.find('grade_items', String(row.grade_item_id));
    return item && store.find('classes', item.class_id);
  }
  return 'class_id' in row ? store.find('classes', String(row.class_id)) : undefined;
}
