import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { goToTab } from '@/screenkit/page/goToTab';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import type { SearchCounts } from './searchRows';
import type { SearchFilterValue } from './searchRules';

type NoResultsProps = {
  loading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  hasWorkspace: boolean;
  hasRecords: boolean;
  /** How much was found; null without a query. */
  counts: SearchCounts | null;
  filter: SearchFilterValue;
  onSearchAll: () => void;
  /** The recent searches have been read. */
  isHistoryReady: boolean;
};

/** Why nothing is listed, and what leads on. */
export function NoResults({
  loading,
  hasFailed,
  onRetry,
  hasWorkspace,
  hasRecords,
  counts,
  filter,
  onSearchAll,
  isHistoryReady,
}: NoResultsProps) {
  const { format } = usePresentation();
  if (loading) return <SkeletonList variant="row" count={3} label="Loading searchable records" />;
  if (hasFailed) {
    return (
      <EmptyState
        placement="screen"
        illustration="search-empty"
        title="Search couldn’t load"
        body="Your saved records could not be read. Try opening them again."
        actionLabel="Try Again"
        onAction={onRetry}
      />
    );
  }
  if (!hasWorkspace) {
    return (
      <EmptyState
        placement="screen"
        illustration="search-empty"
        title="Choose a workspace to search"
        body="Open Home and choose a workspace to find your records."
        actionLabel="Open Home"
        onAction={() => goToTab('/')}
      />
    );
  }
  if (!hasRecords) {
    return (
      <EmptyState
        placement="screen"
        illustration="search-empty"
        title="No searchable records here"
        body="Search covers your current classes and their students, assessments, and at-risk flags in this workspace. Open Classes to get started."
        actionLabel="Open Classes"
        onAction={() => goToTab('/classes')}
      />
    );
  }
  if (counts) {
    const isFiltered = filter !== 'All';
    return (
      <EmptyState
        placement="compact"
        illustration="search-empty"
        title={
          isFiltered ? format('No matching {0}', [filter.toLowerCase()]) : 'No matching records'
        }
        body={
          isFiltered && counts.All > 0
            ? 'There are matches in other groups. Choose All to see them.'
            : 'Check the spelling or try fewer words. For a student, you can also enter the full LRN.'
        }
        actionLabel={isFiltered ? 'Search All' : undefined}
        onAction={onSearchAll}
      />
    );
  }
  if (!isHistoryReady) return null;
  return (
    <EmptyState
      placement="screen"
      illustration="search-empty"
      title="Find the record you need"
      body="Find a student by name or full LRN, a class by subject, section, or grade level, or an assessment by name. Search covers your current classes and works offline."
    />
  );
}
