import { useDeferredValue } from 'react';
import type { SearchRecord } from './readSearchRecords';
import type { RecentSearch } from './searchHistoryStore';
import { findRecords, recentRows, resultRows } from './searchRows';
import { normalizeSearch, type SearchFilterValue } from './searchRules';

export const NOTHING_ASKED = { query: '', filter: 'All' as SearchFilterValue };

/**
 * What the list shows. A letter shows in the field at once, and what it finds a moment later. The
 * screen would compare all records again each time it is drawn; this hook does it once a letter.
 */
export function useAnswer(
  asked: typeof NOTHING_ASKED,
  records: readonly SearchRecord[] | null,
  recent: readonly RecentSearch[],
) {
  const answered = useDeferredValue(asked);
  const { query, filter } = answered;
  const matches = records && normalizeSearch(query) !== '' ? findRecords(records, query) : null;
  const rows = matches ? resultRows(matches, filter) : records ? recentRows(recent) : [];
  return { answered, counts: matches?.counts ?? null, rows };
}
