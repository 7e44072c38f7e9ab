import { usePresentation } from '@/presentation/usePresentation';
import type { ListViewMode } from '@/records/preferences/listView';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { OtherYearsLink } from '@/screenkit/emptyStates/OtherYearsLink';
import { goToTab } from '@/screenkit/page/goToTab';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { useSearchText } from './searchText';
import type { StudentFilters } from './shownStudents';

type NoStudentsProps = {
  loading: boolean;
  view: ListViewMode;
  error: string | null;
  onRetry: () => void;
  /** There are learners, but none passes the search and the filters. */
  hasStudents: boolean;
  filters: StudentFilters;
  onClearFilters: () => void;
};

const SKELETONS = {
  cards: { variant: 'student-card', count: 3 },
  grid: { variant: 'student-grid', count: 4 },
  list: { variant: 'row', count: 3 },
} as const;

const NONE_SHOWN = {
  starred: 'Star a student from their details to find them here.',
  flagged: 'No learner here has an open flag.',
  critical: 'No learner here has a critical flag.',
};

/** Stands in the place of the learners while none is shown. */
export function NoStudents(props: NoStudentsProps) {
  const { loading, view, error, onRetry, hasStudents, filters, onClearFilters } = props;
  const { format } = usePresentation();
  const searchText = useSearchText();
  const isPersonal = useActiveWorkspace()?.isPersonal ?? true;
  const { classId, show } = filters;
  const search = filters.search.trim();

  if (loading) return <SkeletonList {...SKELETONS[view]} label="Loading your students" />;
  if (error !== null) {
    return (
      <EmptyState
        placement="screen"
        title="Your students could not load"
        body="They are still saved on this device. Try again."
        actionLabel="Try Again"
        onAction={onRetry}
      />
    );
  }
  if (!hasStudents) {
    return (
      <EmptyState
        placement="screen"
        mascot="no-students"
        title="No students yet"
        body={
          isPersonal
            ? 'Students appear here once they are enrolled in one of your classes. Add them from a class roster.'
            : 'Students appear here once they are enrolled in one of your classes.'
        }
        actionLabel="Open Classes"
        onAction={() => goToTab('/classes')}
        footnote={<OtherYearsLink />}
      />
    );
  }
  if (search === '') {
    return (
      <EmptyState
        placement="compact"
        illustration="search-empty"
        title="No students match these filters"
        body={
          show
            ? NONE_SHOWN[show]
            : 'No students are enrolled in the selected class. Choose another class to see its roster.'
        }
        actionLabel="Clear Filters"
        onAction={() => {
          searchText.change('');
          onClearFilters();
        }}
      />
    );
  }
  return (
    <EmptyState
      placement="compact"
      illustration="search-empty"
      title="No students match"
      body={format('Nothing matches “{0}”{1}. Try part of a name, a section or an LRN.', [
        search,
        classId || show ? ' with these filters' : '',
      ])}
      actionLabel="Clear Search"
      onAction={() => searchText.change('')}
    />
  );
}
