import type { SearchRecord } from './readSearchRecords';
import type { RecentSearch } from './searchHistoryStore';
import { recentSearchKey } from './searchHistoryStore';
import {
  matchesSearch,
  normalizeSearch,
  SEARCH_GROUPS,
  type SearchFilterValue,
  type SearchGroup,
} from './searchRules';

export type SearchRow = { key: string } & (
  | { kind: 'recent-heading' }
  | { kind: 'recent'; entry: RecentSearch }
  | { kind: 'heading'; group: SearchGroup; count: number; isFirst: boolean }
  | { kind: 'result'; record: SearchRecord }
);

export type SearchCounts = Record<SearchFilterValue, number>;

type Matches = { records: readonly SearchRecord[]; counts: SearchCounts };

/** The records that answer the query, before all others those whose title has the whole of it. */
export function findRecords(records: readonly SearchRecord[], query: string): Matches {
  const found = records.filter((record) => matchesSearch(record, query));
  const counts: SearchCounts = {
    All: found.length,
    Students: 0,
    Classes: 0,
    Assessments: 0,
    'At-Risk Flags': 0,
  };
  for (const { group } of found) counts[group] += 1;
  const whole = normalizeSearch(query);
  const isNamed = ({ titleTerms }: SearchRecord) => titleTerms.includes(whole);
  const others = found.filter((record) => !isNamed(record));
  return { records: [...found.filter(isNamed), ...others], counts };
}

/** The matches by group, each group under its heading. */
export function resultRows({ records, counts }: Matches, filter: SearchFilterValue): SearchRow[] {
  const groups = SEARCH_GROUPS.filter(
    (group) => counts[group] > 0 && (filter === 'All' || filter === group),
  );
  return groups.flatMap((group, place) => [
    { key: group, kind: 'heading', group, count: counts[group], isFirst: place === 0 } as const,
    ...records
      .filter((record) => record.group === group)
      .map((record) => ({ key: record.id, kind: 'result', record }) as const),
  ]);
}

export function recentRows(entries: readonly RecentSearch[]): SearchRow[] {
  if (entries.length === 0) return [];
  return [
    { key: 'recent-heading', kind: 'recent-heading' },
    ...entries.map(
      (entry) => ({ key: `recent:${recentSearchKey(entry)}`, kind: 'recent', entry }) as const,
    ),
  ];
}
