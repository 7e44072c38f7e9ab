import { counted } from '@/domain/counted';
import { foldText } from '@/domain/people/foldText';
import { compareTexts } from '@/records/compareTexts';
import type { SortDirection } from '@/records/preferences/listView';
import { type StarId, starId } from '@/records/preferences/starredStore';
import type { StudentSortKey } from '@/records/preferences/studentViewStore';
import type { StudentClassRef, StudentListEntry } from './readStudentList';

export type StudentFilter = 'starred' | 'flagged' | 'critical';

export type StudentFilters = {
  search: string;
  classId: string | null;
  show: StudentFilter | null;
};

export const NO_FILTERS: StudentFilters = { search: '', classId: null, show: null };

/** The filters without a class that has left the list. */
export const withinClasses = (
  filters: StudentFilters,
  classes: readonly StudentClassRef[],
): StudentFilters =>
  classes.some(({ id }) => id === filters.classId) ? filters : { ...filters, classId: null };

/** How many learners are shown, in English. */
export function countLine(
  shown: number,
  total: number,
  classes: number,
  { search, classId, show }: StudentFilters,
): string {
  const students = counted(total, 'student');
  const isFiltered = classId || show || search.trim();
  return isFiltered
    ? `${shown} of ${students}`
    : `${students} across ${counted(classes, 'class', 'classes')}`;
}

/** The least number of digits that may mean a part of an LRN. */
const LEAST_DIGITS = 3;

/** The learners that pass the search and the filters, in their order. */
export function findStudents(
  students: readonly StudentListEntry[],
  { search, classId, show }: StudentFilters,
  starred: readonly StarId[],
): StudentListEntry[] {
  const words = foldText(search).split(/\s+/).filter(Boolean);
  const digits = search.replace(/\D/g, '');
  const isShown: Record<StudentFilter, (student: StudentListEntry) => boolean> = {
    starred: ({ id }) => starred.includes(starId('student', id)),
    flagged: ({ openFlags }) => openFlags > 0,
    critical: ({ critical }) => critical,
  };
  return students.filter(
    (student) =>
      (!classId || student.classes.some(({ id }) => id === classId)) &&
      (!show || isShown[show](student)) &&
      ((digits.length >= LEAST_DIGITS && student.lrn.includes(digits)) ||
        words.every((word) => student.searchText.includes(word))),
  );
}

type Order = (a: StudentListEntry, b: StudentListEntry) => number;

const byLastName: Order = (a, b) =>
  compareTexts(a.lastName, b.lastName) || compareTexts(a.firstName, b.firstName);

const byFirstName: Order = (a, b) =>
  compareTexts(a.firstName, b.firstName) || compareTexts(a.lastName, b.lastName);

const byFlags: Order = (a, b) =>
  Number(a.critical) - Number(b.critical) || a.openFlags - b.openFlags;

/** Compares learners by their first section, then by the next. */
function compareSections(a: readonly string[], b: readonly string[]): number {
  const place = a.findIndex((label, index) => compareTexts(label, b[index] ?? '') !== 0);
  return place === -1 ? a.length - b.length : compareTexts(a[place] ?? '', b[place] ?? '');
}

/** The section by which a learner is sorted: where a class is chosen, its section alone. */
export function sectionSortValue(student: StudentListEntry, classId: string | null): string[] {
  const chosen = student.classes.find(({ id }) => id === classId);
  return chosen ? [chosen.sectionLabel] : student.sections.map(({ label }) => label);
}

/** The learners as the teacher wants them sorted. Those who are equal by section or flags go by name. */
export function sortStudents(
  students: readonly StudentListEntry[],
  sort: StudentSortKey,
  direction: SortDirection,
  classId: string | null,
): StudentListEntry[] {
  const sign = direction === 'desc' ? -1 : 1;
  const orders: Record<StudentSortKey, Order> = {
    last: (a, b) => sign * byLastName(a, b),
    first: (a, b) => sign * byFirstName(a, b),
    section: (a, b) =>
      sign * compareSections(sectionSortValue(a, classId), sectionSortValue(b, classId)) ||
      byLastName(a, b),
    flags: (a, b) => sign * byFlags(a, b) || byLastName(a, b),
  };
  return [...students].sort(orders[sort]);
}
