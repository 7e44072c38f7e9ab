import { groupBy } from '../groupBy';
import { isLive, type SyncRow } from './changeSet';
import { changedColumns, type StoredRow } from './storedRow';

/** Two rows of the table with the same key hold the same fact. */
export type DuplicateRule = {
  table: 'attendance' | 'grade_scores' | 'enrollments';
  key: readonly string[];
  /** The columns whose values the unsent row gives to the kept one. */
  values: readonly string[];
  /** The columns in which the earlier of the two values is kept. */
  earliest?: readonly string[];
};

export type Fold = { unsentId: string; targetId: string };

export const DUPLICATE_RULES: readonly DuplicateRule[] = [
  {
    table: 'attendance',
    key: ['class_id', 'student_id', 'date'],
    values: ['status', 'remarks', 'recorded_by'],
  },
  {
    table: 'grade_scores',
    key: ['grade_item_id', 'student_id'],
    values: ['score', 'recorded_by'],
  },
  {
    table: 'enrollments',
    key: ['class_id', 'student_id'],
    values: ['dropped_at'],
    earliest: ['enrolled_at'],
  },
];

const isBlank = (value: unknown) => value === null || value === undefined || value === '';

const isNew = (row: SyncRow) => row._status === 'created';

/** What tells whether two rows hold the same fact; none for a row that lacks a part of it. */
function keyOf(row: SyncRow, columns: readonly string[]): string | null {
  const parts = columns.map((column) => row[column]);
  return parts.some(isBlank) ? null : JSON.stringify(parts.map(String));
}

const savedRuleOf = (table: string) =>
  table === 'enrollments' ? undefined : DUPLICATE_RULES.find((rule) => rule.table === table);

/** What a mark or a score is about; none for rows of other tables. */
export function savedFactOf(table: string, row: SyncRow): string | null {
  const rule = savedRuleOf(table);
  const key = rule && keyOf(row, rule.key);
  return key ? `${table} ${key}` : null;
}

/** The mark or score with what was saved for it later, in another row. */
export function withLaterSave(table: string, row: StoredRow, later: StoredRow): StoredRow {
  const rule = savedRuleOf(table);
  if (!rule) return row;
  const changed = new Set([...changedColumns(row), ...rule.values]);
  return { ...row, ...foldedValues(rule, row, later), _changed: [...changed].join() };
}

/**
 * Tells whether work that has waited was overtaken: the teacher has saved the same mark or score
 * again since, in one of the given rows, and the later work counts.
 */
export function overtakenBy(rows: readonly { table: string; row: SyncRow }[]) {
  const saved = new Set(rows.map(({ table, row }) => savedFactOf(table, row)));
  saved.delete(null);
  return (table: string, row: SyncRow) => saved.has(savedFactOf(table, row));
}

function earlierOf(kept: unknown, unsent: unknown): unknown {
  if (isBlank(unsent)) return kept;
  if (isBlank(kept)) return unsent;
  return String(unsent) < String(kept) ? unsent : kept;
}

/** What the kept row holds once the unsent one is folded into it. */
export function foldedValues(
  { values, earliest = [] }: DuplicateRule,
  kept: SyncRow,
  unsent: SyncRow,
): Record<string, unknown> {
  return Object.fromEntries([
    ...values.map((column) => [column, unsent[column] ?? null]),
    ...earliest.map((column) => [column, earlierOf(kept[column], unsent[column])]),
  ]);
}

/** Pairs each unsent new row with the row that the server has for the same fact. */
export function planDuplicateFolds(rows: readonly SyncRow[], rule: DuplicateRule): Fold[] {
  const targets = new Map<string, string>();
  for (const row of rows) {
    const key = keyOf(row, rule.key);
    if (key && isLive(row) && !isNew(row) && !targets.has(key)) targets.set(key, row.id);
  }
  return rows
    .filter((row) => isLive(row) && isNew(row))
    .flatMap((row) => {
      const targetId = targets.get(keyOf(row, rule.key) ?? '');
      return targetId && targetId !== row.id ? [{ unsentId: row.id, targetId }] : [];
    });
}

const nameOf = (student: SyncRow) =>
  [student.first_name, student.last_name]
    .map((part) =>
      String(part ?? '')
        .trim()
        .toLocaleLowerCase(),
    )
    .join('\n');

const byId = (a: SyncRow, b: SyncRow) => (a.id < b.id ? -1 : 1);

function keptStudent(group: readonly SyncRow[]): SyncRow | undefined {
  const [known] = group.filter((student) => !isNew(student)).sort(byId);
  const createdAt = (student: SyncRow) => Number(student.created_at ?? 0);
  return known ?? [...group].sort((a, b) => createdAt(a) - createdAt(b) || byId(a, b))[0];
}

const identifierOf = (student: SyncRow) => keyOf(student, ['school_id', 'lrn']);

/** Pairs each learner who was entered twice, under one identifier and name, with the one to keep. */
export function planStudentFolds(students: readonly SyncRow[]): Fold[] {
  const identified = students.filter((student) => isLive(student) && identifierOf(student));
  return [...groupBy(identified, identifierOf).values()].flatMap((group) => {
    const kept = keptStudent(group);
    if (!kept) return [];
    return group
      .filter((student) => student !== kept && isNew(student) && nameOf(student) === nameOf(kept))
      .map((student) => ({ unsentId: student.id, targetId: kept.id }));
  });
}

type RecordMoves = {
  /** Columns to write, with the id of their row. */
  patches: SyncRow[];
  removedIds: string[];
};

/**
 * Gives the records of folded learners to the ones who were kept. Where both have a record of the
 * same fact, the folded learner's goes into the other.
 */
export function planRecordMoves(
  rows: readonly SyncRow[],
  keptStudents: ReadonlyMap<string, string>,
  rule: DuplicateRule | undefined,
): RecordMoves {
  const moves: RecordMoves = { patches: [], removedIds: [] };
  const factOf = (row: SyncRow) =>
    JSON.stringify(rule?.key.map((column) => String(row[column] ?? '')) ?? row.id);
  const known = new Map<string, SyncRow>();
  for (const row of rows)
    if (!keptStudents.has(String(row.student_id))) known.set(factOf(row), row);

  for (const row of rows) {
    const keptId = keptStudents.get(String(row.student_id));
    if (!keptId) continue;
    const moved = { ...row, student_id: keptId };
    const twin = known.get(factOf(moved));
    if (rule && twin) {
      const values = foldedValues(rule, twin, row);
      moves.patches.push({ ...values, id: twin.id });
      moves.removedIds.push(row.id);
      known.set(factOf(moved), { ...twin, ...values });
    } else {
      moves.patches.push({ id: row.id, student_id: keptId });
      known.set(factOf(moved), moved);
    }
  }
  return moves;
}
