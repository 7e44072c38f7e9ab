import { GRADE_COMPONENTS, type GradeComponent } from '@/domain/grading/gradeComponents';
import { componentLabel } from '@/domain/grading/gradingPeriods';
import { isPassing } from '@/domain/grading/passingGrade';
import { findRows } from '@/domain/people/findRows';
import type { GradeBook, GradeBookItem, GradeBookLearner } from '@/records/gradebook/gradeBook';
import { COMPONENT_ICONS } from '@/screenkit/academics/componentLook';
import type { FilterChip } from '@/screenkit/filters/FilterChips';

export type BookView = 'assessments' | 'students';
export type ComponentFilter = 'all' | GradeComponent;
export type StatusFilter = 'all' | 'passing' | 'below' | 'incomplete';
export type LearnerSort = 'name' | 'high' | 'low';

/** What the gradebook's list shows, and how. */
export type BookFind = {
  view: BookView;
  component: ComponentFilter;
  status: StatusFilter;
  search: string;
  sort: LearnerSort;
};

export const SORT_LABELS: Record<LearnerSort, string> = {
  name: 'Name (A to Z)',
  high: 'Highest Grade',
  low: 'Lowest Grade',
};

export type BookRow =
  { kind: 'assessment'; record: GradeBookItem } | { kind: 'student'; record: GradeBookLearner };

export const rowKey = ({ kind, record }: BookRow) => `${kind}:${record.id}`;

export function bookRows(book: GradeBook, find: BookFind): BookRow[] {
  return find.view === 'assessments'
    ? assessmentsOf(book, find).map((record) => ({ kind: 'assessment', record }))
    : learnersOf(book, find).map((record) => ({ kind: 'student', record }));
}

function assessmentsOf({ byComponent }: GradeBook, { component, search }: BookFind) {
  const query = search.trim().toLocaleLowerCase();
  return GRADE_COMPONENTS.filter((each) => component === 'all' || component === each)
    .flatMap((each) => byComponent[each])
    .filter(({ name }) => name.toLocaleLowerCase().includes(query));
}

export function statusOf({ quarterlyGrade }: GradeBookLearner): Exclude<StatusFilter, 'all'> {
  if (quarterlyGrade === null) return 'incomplete';
  return isPassing(quarterlyGrade) ? 'passing' : 'below';
}

function learnersOf({ learners }: GradeBook, { status, search, sort }: BookFind) {
  const wanted = learners.filter((learner) => status === 'all' || statusOf(learner) === status);
  const found = findRows(wanted, search);
  if (sort === 'name') return found;
  const direction = sort === 'high' ? -1 : 1;
  return [...found].sort(({ quarterlyGrade: a }, { quarterlyGrade: b }) => {
    // Without a grade there is nothing to compare: those come last, either way.
    if (a === null || b === null) return Number(a === null) - Number(b === null);
    return direction * (a - b);
  });
}

export function componentChips(book: GradeBook): FilterChip<ComponentFilter>[] {
  const { gradingSystem, weights, byComponent } = book;
  const used = GRADE_COMPONENTS.filter(
    (component) => gradingSystem === 'quarters' || weights[component] !== 0,
  );
  return [
    { key: 'all', label: 'All' },
    ...used.map((component) => ({
      key: component,
      label: componentLabel(gradingSystem, component),
      icon: COMPONENT_ICONS[component],
      count: byComponent[component].length,
    })),
  ];
}

export function statusChips({ learners }: GradeBook): FilterChip<StatusFilter>[] {
  const statuses = learners.map(statusOf);
  const count = (status: StatusFilter) => statuses.filter((each) => each === status).length;
  return [
    { key: 'all', label: 'All' },
    { key: 'passing', label: 'Passing', count: count('passing') },
    { key: 'below', label: 'Below Passing', count: count('below') },
    { key: 'incomplete', label: 'Incomplete', count: count('incomplete') },
  ];
}
