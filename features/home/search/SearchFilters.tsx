import { FilterChips } from '@/screenkit/filters/FilterChips';
import type { SearchCounts } from './searchRows';
import type { SearchFilterValue } from './searchRules';

const FILTERS = ['All', 'Classes', 'Students', 'Assessments', 'At-Risk Flags'] as const;

type SearchFiltersProps = {
  value: SearchFilterValue;
  /** How much was found; null before there is anything to count. */
  counts: SearchCounts | null;
  onChange: (filter: SearchFilterValue) => void;
};

export function SearchFilters({ value, counts, onChange }: SearchFiltersProps) {
  return (
    <FilterChips
      scroll
      role="tab"
      label="Search Filters"
      chips={FILTERS.map((filter) => ({
        key: filter,
        label: filter,
        count: filter === 'All' ? undefined : counts?.[filter],
      }))}
      value={value}
      onChange={onChange}
    />
  );
}
