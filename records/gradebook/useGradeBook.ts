import { prefetchQuery, readCached } from '../queries/queryCache';
import { useLiveQuery } from '../queries/useLiveQuery';
import { EMPTY_GRADE_BOOK } from './gradeBook';
import { readGradeBook } from './readGradeBook';

const NAME = 'grade-book';

export const GRADE_TABLES = [
  'classes',
  'school_memberships',
  'subjects',
  'grade_items',
  'grade_scores',
  'grade_components',
  'enrollments',
  'students',
] as const;

/**
 * A class's grades in one period. A screen that is more than its gradebook turns error reports off,
 * so that a failed read doesn't take the whole screen away.
 */
export function useGradeBook(
  classId: string | null,
  period: number,
  { reportErrors = true }: { reportErrors?: boolean } = {},
) {
  const { data, loading } = useLiveQuery({
    name: NAME,
    tables: GRADE_TABLES,
    key: classId ? `${classId}:${period}` : null,
    read: () => readGradeBook(classId ?? '', period),
    initial: EMPTY_GRADE_BOOK,
    reportErrors,
  });
  return { book: data, loading };
}

/** Reads the gradebook of a class that is about to open. */
export function prefetchGradeBook(classId: string, period: number): void {
  void prefetchQuery(NAME, `${classId}:${period}`, GRADE_TABLES, () =>
    readGradeBook(classId, period),
  );
}

/** The gradebook for figures over several classes: worked out again only when it has changed. */
export const readCachedGradeBook = (classId: string, period: number) =>
  readCached(NAME, `${classId}:${period}`, GRADE_TABLES, () => readGradeBook(classId, period));
