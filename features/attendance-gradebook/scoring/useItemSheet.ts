import { fillQueries, queryEntry, queryId } from '@/records/queries/queryCache';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useReadAhead } from '@/records/queries/useReadAhead';
import { type ItemSheet, readItemSheet, readItemSheets } from './readItemSheet';

const NAME = 'score-sheet';
const TABLES = ['grade_items', 'grade_scores', 'classes', 'school_memberships'] as const;

/** An assessment with its saved scores. */
export function useItemSheet(itemId: string | null) {
  return useLiveQuery<ItemSheet | null>({
    name: NAME,
    tables: TABLES,
    key: itemId,
    read: () => readItemSheet(itemId ?? ''),
    initial: null,
    reportErrors: false,
  });
}

/** Reads all sheets of a gradebook at once, so that a pressed assessment opens without a wait. */
export const useItemSheetsAhead = (classId: string, period: number) =>
  useReadAhead([
    queryEntry(queryId('score-sheets-ahead', `${classId}:${period}`), TABLES, () =>
      fillQueries(NAME, TABLES, () => readItemSheets(classId, period), readItemSheet),
    ),
  ]);
