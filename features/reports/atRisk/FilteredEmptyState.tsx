import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import type { FindingSearch } from './findings';

type FilteredEmptyStateProps = { find: FindingSearch; onShowAll: () => void };

/** Stands in place of the findings when the search or the filter hides them all. */
export function FilteredEmptyState({ find, onShowAll }: FilteredEmptyStateProps) {
  const isSearch = find.search.trim() !== '';
  return (
    <EmptyState
      placement="compact"
      illustration="search-empty"
      title={isSearch ? 'No matching findings' : `No ${find.severity} findings`}
      body={
        isSearch
          ? 'Try another learner name, class, or reason.'
          : 'Choose another priority filter to review the remaining open flags.'
      }
      actionLabel="Show All Findings"
      onAction={onShowAll}
    />
  );
}
