import type { ChangeSet, SyncRow } from '@/domain/sync/changeSet';
import type { Switches } from '../backend';
import { Refusal } from '../http/answers';

/** The columns that a server without a capability doesn't have. */
const COLUMNS: Record<'termGrading' | 'studentAvatars', Record<string, readonly string[]>> = {
  termGrading: {
    classes: ['grading_system', 'grading_profile', 'grade_scale'],
    grade_items: ['assessment_part', 'assessment_domain'],
  },
  studentAvatars: { students: ['avatar_config'] },
};

export function missingColumns(switches: Switches, table: string): readonly string[] {
  return [
    ...((!switches.termGrading && COLUMNS.termGrading[table]) || []),
    ...((!switches.studentAvatars && COLUMNS.studentAvatars[table]) || []),
  ];
}

export function withoutColumns<Row extends object>(row: Row, columns: readonly string[]): Row {
  return Object.fromEntries(
    Object.entries(row).filter(([column]) => !columns.includes(column)),
  ) as Row;
}

/** Refuses an upload that uses what this server can't do, or looks of learners in version 2. */
export function requireCapabilities(
  switches: Switches,
  changes: ChangeSet,
  protocolVersion: number,
): void {
  if (protocolVersion === 3 && !switches.studentAvatars) throw new Refusal(400, 'bad_request');
  if (!switches.termGrading && has(changes, COLUMNS.termGrading)) {
    throw new Refusal(422, 'term_grading_unavailable');
  }
  if (protocolVersion === 2 && has(changes, COLUMNS.studentAvatars)) {
    throw new Refusal(400, 'bad_request', 'Version 2 of the protocol has no avatar_config.');
  }
}

function has(changes: ChangeSet, columns: Record<string, readonly string[]>): boolean {
  return Object.entries(columns).some(([table, names]) => {
    const rows: SyncRow[] = [
      ...(changes[table]?.created ?? []),
      ...(changes[table]?.updated ?? []),
    ];
    return rows.some((row) => names.some((name) => name in row));
  });
}
