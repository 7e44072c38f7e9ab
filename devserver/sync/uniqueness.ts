import { Refusal } from '../http/answers';
import type { Store } from '../store/store';
import type { PushableTable } from './recordSchemas';

/** The columns that only one live row may have in common. */
export const UNIQUE_COLUMNS: Partial<Record<PushableTable, readonly string[]>> = {
  students: ['school_id', 'lrn'],
  enrollments: ['class_id', 'student_id'],
  attendance: ['class_id', 'student_id', 'date'],
  grade_scores: ['grade_item_id', 'student_id'],
};

/** What the row says something about, such as a learner on a day. */
export const factOf = (row: object, columns: readonly string[]) =>
  columns.map((column) => row[column as never]).join(' ');

export function requireUniqueRows(store: Store, written: ReadonlyMap<PushableTable, Set<string>>) {
  for (const [table, ids] of written) {
    const columns = UNIQUE_COLUMNS[table];
    if (columns && ids.size > 0) requireUnique(store, table, columns, ids);
  }
}

function requireUnique(
  store: Store,
  table: PushableTable,
  columns: readonly string[],
  ids: ReadonlySet<string>,
): void {
  const keys = new Map<string, string>();
  for (const id of ids) {
    const row = store.find(table, id);
    if (!row || row.deleted_at !== null) continue;
    const key = factOf(row, columns);
    if (keys.has(key)) throw conflict(table, key);
    keys.set(key, id);
  }
  for (const row of store.rows(table)) {
    if (row.deleted_at !== null) continue;
    const key = factOf(row, columns);
    if ((keys.get(key) ?? row.id) !== row.id) throw conflict(table, key);
  }
}

function conflict(table: string, key: string): Refusal {
  return new Refusal(409, 'conflict', `There is another row of ${table} with ${key}.`);
}
