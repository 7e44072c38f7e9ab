import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { OtherYearsLink } from '@/screenkit/emptyStates/OtherYearsLink';

type NoClassesProps = {
  /** There are classes, but none passes the search and the filter. */
  hasClasses: boolean;
  isPersonal: boolean;
  search: string;
  onlyStarred: boolean;
  onAdd: () => void;
  onClear: () => void;
};

export function NoClasses(props: NoClassesProps) {
  const { hasClasses, isPersonal, search, onlyStarred, onAdd, onClear } = props;
  const { format } = usePresentation();
  if (!hasClasses) {
    return (
      <EmptyState
        placement="screen"
        illustration="my-classes"
        title={isPersonal ? 'No classes yet' : 'No assigned classes yet'}
        body={
          isPersonal
            ? 'Add your first class to begin recording students, attendance, and grades.'
            : 'Classes created or assigned by your school appear here after sync. You can also add a class using the school’s existing sections and subjects.'
        }
        actionLabel="Add Class"
        onAction={onAdd}
        footnote={<OtherYearsLink />}
      />
    );
  }
  return (
    <EmptyState
      placement="compact"
      illustration="search-empty"
      title={onlyStarred && search === '' ? 'No starred classes' : 'No classes match'}
      body={
        onlyStarred
          ? 'Star a class from its details to find it here. Search also applies to your starred classes.'
          : format('Nothing matches “{0}”. Try the subject, the section, or the class code.', [
              search,
            ])
      }
      actionLabel="Clear Filters"
      onAction={onClear}
    />
  );
}
