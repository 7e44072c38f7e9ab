import { gradeItemForClassSchema } from '@/domain/grading/gradeItem';
import { normalizeGradingConfig } from '@/domain/grading/gradingConfig';
import type { SyncRow } from '@/domain/sync/changeSet';
import { Refusal } from '../http/answers';
import type { Store } from '../store/store';
import type { PushableTable, PushedRow } from './recordSchemas';

/** Refuses what the grading rules of a class forbid. */
export function requireFittingRow(store: Store, table: PushableTable, row: SyncRow): void {
  const problem = problemOf(store, table, row);
  if (problem) {
    throw new Refusal(422, 'invalid_record', `Row ${row.id} of ${table}: ${problem}`);
  }
}

function problemOf(store: Store, table: PushableTable, row: SyncRow): string | null {
  if (table === 'classes')
    return messageOf(() => normalizeGradingConfig(row as PushedRow<'classes'>));
  if (table === 'grade_scores') {
    const item = store.find('grade_items', String(row.grade_item_id));
    return item && Number(row.score) > item.max_score ? 'The score is above the maximum.' : null;
  }
  if (table === 'grade_items') {
    const parent = store.find('classes', String(row.class_id));
    return messageOf(() =>
      gradeItemForClassSchema(normalizeGradingConfig(parent ?? {})).parse({
        name: row.name,
        component: row.component,
        quarter: row.quarter,
        maxScore: row.max_score,
        itemDate: row.item_date,
        assessmentPart: row.assessment_part,
        assessmentDomain: row.assessment_domain,
      }),
    );
  }
  return null;
}

function messageOf(check: () => unknown): string | null {
  try {
    check();
    return null;
  } catch (error) {
    return String(error);
  }
}
