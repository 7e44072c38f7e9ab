import { type ChangeSet, emptyTableChange, type SyncRow } from './changeSet';

/** One record of an upload. */
export type UploadItem =
  | { table: string; kind: 'created' | 'updated'; id: string; row: SyncRow }
  | { table: string; kind: 'deleted'; id: string };

/** The order of the tables in an upload: parents first. */
export const PUSH_TABLE_ORDER: readonly string[] = [
  'school_years',
  'grade_levels',
  'sections',
  'subjects',
  'classes',
  'students',
  'enrollments',
  'grade_components',
  'grade_items',
  'grade_scores',
  'attendance',
  'parent_contacts',
];

function placeOf(table: string): number {
  const place = PUSH_TABLE_ORDER.indexOf(table);
  return place === -1 ? PUSH_TABLE_ORDER.length : place;
}

/** The records of an upload in an order in which each could be sent alone. */
export function orderedItems(changes: ChangeSet): UploadItem[] {
  const tables = Object.keys(changes).sort((a, b) => placeOf(a) - placeOf(b) || a.localeCompare(b));
  const rowsOf = (table: string, kind: 'created' | 'updated'): UploadItem[] =>
    (changes[table]?.[kind] ?? []).map((row) => ({ table, kind, id: row.id, row }));
  const deletionsOf = (table: string): UploadItem[] =>
    (changes[table]?.deleted ?? []).map((id) => ({ table, kind: 'deleted', id }));

  return [
    ...tables.flatMap((table) => [...rowsOf(table, 'created'), ...rowsOf(table, 'updated')]),
    ...[...tables].reverse().flatMap(deletionsOf),
  ];
}

/** The changes that some records make, with an entry for each of the given tables. */
export function itemsToChanges(items: readonly UploadItem[], tables: readonly string[]): ChangeSet {
  const changes: ChangeSet = Object.fromEntries(tables.map((table) => [table, emptyTableChange()]));
  for (const item of items) {
    const change = changes[item.table] ?? emptyTableChange();
    changes[item.table] = change;
    if (item.kind === 'deleted') change.deleted.push(item.id);
    else change[item.kind].push(item.row);
  }
  return changes;
}
