import type { ChangeSet, SyncRow, TableChange } from './changeSet';
import { mapTables } from './rowForms';

export const TERM_SYNC_REQUIRED_MESSAGE =
  'The server needs the term grading update before these changes can sync. All pending changes remain saved on this device. You can keep recording offline; retry after your administrator updates ELOM.';

/** What only a server with term grading understands. */
const TERM_GRADING_COLUMNS = {
  classes: ['grading_system', 'grading_profile', 'grade_scale'],
  grade_items: ['assessment_part', 'assessment_domain'],
} as const;

const termColumnsOf = (table: string): readonly string[] =>
  table === 'classes' || table === 'grade_items' ? TERM_GRADING_COLUMNS[table] : [];

const isPresent = (value: unknown) => value !== null && value !== undefined;

/** Whether the row needs a server with term grading. Quarters are what every server knows. */
export function hasGradingMetadata(table: string, row: SyncRow): boolean {
  return termColumnsOf(table).some(
    (column) =>
      isPresent(row[column]) && !(column === 'grading_system' && row[column] === 'quarters'),
  );
}

export function changesHaveGradingMetadata(changes: ChangeSet): boolean {
  return Object.keys(TERM_GRADING_COLUMNS).some((table) =>
    [...(changes[table]?.created ?? []), ...(changes[table]?.updated ?? [])].some((row) =>
      hasGradingMetadata(table, row),
    ),
  );
}

/** Leaves out of an upload what the server doesn't know; refuses when that would lose something. */
export function gradingChangesForServer(changes: ChangeSet, termGrading: boolean): ChangeSet {
  const shape = (table: string, row: SyncRow): SyncRow => {
    if (!termGrading && hasGradingMetadata(table, row)) {
      throw new Error(TERM_SYNC_REQUIRED_MESSAGE);
    }
    const unknown = termGrading ? [] : termColumnsOf(table);
    return withoutColumns(
      row,
      table === 'classes' && !isPresent(row.grading_system)
        ? [...unknown, 'grading_system']
        : unknown,
    );
  };
  return mapTables(changes, ({ created, updated, deleted }, table) => ({
    created: created.map((row) => shape(table, row)),
    updated: updated.map((row) => shape(table, row)),
    deleted,
  }));
}

/** Whether stored changes of learners touch their avatars. */
export function carriesAvatarWork(students: TableChange | undefined): boolean {
  if (!students) return false;
  return (
    students.created.some((row) => isPresent(row.avatar_config)) ||
    students.updated.some((row) => String(row._changed).split(',').includes('avatar_config'))
  );
}

export function withoutStudentAvatars(changes: ChangeSet): ChangeSet {
  const leaveOut = (row: SyncRow) => withoutColumns(row, ['avatar_config']);
  return mapTables(changes, (change, table) =>
    table === 'students'
      ? {
          ...change,
          created: change.created.map(leaveOut),
          updated: change.updated.map(leaveOut),
        }
      : change,
  );
}

function withoutColumns(row: SyncRow, columns: readonly string[]): SyncRow {
  if (columns.length === 0) return row;
  const entries = Object.entries(row).filter(([column]) => !columns.includes(column));
  return { ...Object.fromEntries(entries), id: row.id };
}
