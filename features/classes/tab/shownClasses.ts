import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { compareTexts } from '@/records/compareTexts';
import type { ClassSortKey } from '@/records/preferences/classViewStore';
import type { SortDirection } from '@/records/preferences/listView';
import { type StarId, starId } from '@/records/preferences/starredStore';

type Order = (a: TeacherClassCard, b: TeacherClassCard) => number;

const bySubject: Order = (a, b) =>
  compareTexts(a.subjectName, b.subjectName) || compareTexts(a.sectionLabel, b.sectionLabel);

const bySection: Order = (a, b) =>
  compareTexts(a.sectionLabel, b.sectionLabel) || compareTexts(a.subjectName, b.subjectName);

/** Classes without a start time come last. */
const bySchedule: Order = (a, b) => {
  if (!a.startTime || !b.startTime) return Number(!a.startTime) - Number(!b.startTime);
  return compareTexts(a.startTime, b.startTime);
};

const ORDERS: Record<ClassSortKey, Order> = {
  subject: bySubject,
  section: bySection,
  schedule: (a, b) => bySchedule(a, b) || bySubject(a, b),
  size: (a, b) => a.size - b.size || bySubject(a, b),
  status: (a, b) => Number(a.recorded) - Number(b.recorded) || bySubject(a, b),
};

type ShownClasses = {
  search: string;
  /** What the teacher starred, while only that is wanted. */
  starred: readonly StarId[] | null;
  sort: ClassSortKey;
  direction: SortDirection;
};

/** The classes that pass the search and the filter, in the order that the teacher chose. */
export function shownClasses(
  cards: readonly TeacherClassCard[],
  { search, starred, sort, direction }: ShownClasses,
): TeacherClassCard[] {
  const query = search.trim().toLowerCase();
  const sign = direction === 'desc' ? -1 : 1;
  return cards
    .filter(
      ({ id, subjectName, sectionLabel, subjectCode }) =>
        (!starred || starred.includes(starId('class', id))) &&
        [subjectName, sectionLabel, subjectCode ?? ''].some((text) =>
          text.toLowerCase().includes(query),
        ),
    )
    .sort((a, b) => sign * ORDERS[sort](a, b));
}
