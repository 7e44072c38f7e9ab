import type { GradeBook } from '@/records/gradebook/gradeBook';
import { useActiveWorkspace } from '@/records/workspaces/useWorkspaces';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import type { BookFind } from './bookRows';

type EmptyBookProps = {
  book: GradeBook;
  find: BookFind;
  /** An English text, translated when it is drawn. */
  periodName: string;
  isArchived: boolean;
  onFind: (changed: Partial<BookFind>) => void;
  onAdd: () => void;
};

/** Stands in place of the gradebook's list when nothing is in it. */
export function EmptyBook(props: EmptyBookProps) {
  return props.find.view === 'assessments' ? (
    <NoAssessments {...props} />
  ) : (
    <NoStudents {...props} />
  );
}

function NoAssessments({ book, find, periodName, isArchived, onFind, onAdd }: EmptyBookProps) {
  const clear = {
    placement: 'compact',
    illustration: 'gradebook',
    actionLabel: 'Clear Filters',
    onAction: () => onFind({ search: '', component: 'all', status: 'all' }),
  } as const;
  if (find.search.trim() !== '') {
    return (
      <EmptyState
        {...clear}
        title="No matching assessments"
        body="Try another name or clear your search."
      />
    );
  }
  if (find.component !== 'all' && book.total > 0) {
    return (
      <EmptyState
        {...clear}
        title="No assessments in this component"
        body="Choose another component or clear your filters."
      />
    );
  }
  return (
    <EmptyState
      placement="screen"
      illustration="gradebook"
      title="No assessments in this period"
      {...(isArchived
        ? {
            body: `No assessment records are available for ${periodName} in this archived class.`,
          }
        : {
            body: `There are no assessments in ${periodName} yet. Add one to start recording scores.`,
            actionLabel: 'Add Assessment',
            onAction: onAdd,
          })}
    />
  );
}

function NoStudents({ find, isArchived, onFind }: EmptyBookProps) {
  const isPersonal = useActiveWorkspace()?.isPersonal ?? true;
  const clear = {
    placement: 'compact',
    mascot: 'no-students',
    actionLabel: 'Clear Filters',
    onAction: () => onFind({ search: '', status: 'all' }),
  } as const;
  if (find.search.trim() !== '') {
    return (
      <EmptyState
        {...clear}
        title="No matching students"
        body="Try a name or the full student ID."
      />
    );
  }
  if (find.status !== 'all') {
    return (
      <EmptyState
        {...clear}
        title="No students in this group"
        body="Choose another group or show every student."
      />
    );
  }
  return (
    <EmptyState
      placement="screen"
      mascot="no-students"
      title="No students enrolled"
      body={
        isArchived
          ? 'This archived class has no students on its current roster. Its assessment records remain available in Assessments.'
          : isPersonal
            ? 'Add students from Class Details to start reviewing their grades.'
            : 'Your school administrator manages this roster.'
      }
    />
  );
}
