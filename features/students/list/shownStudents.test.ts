import { foldText } from '@/domain/people/foldText';
import type { StudentListEntry } from './readStudentList';
import { countLine, findStudents, NO_FILTERS, sortStudents, withinClasses } from './shownStudents';

function student(
  id: string,
  [firstName, lastName]: [string, string],
  sections: string[],
  of: Partial<StudentListEntry> = {},
) {
  const classes = sections.map((sectionLabel) => ({
    id: `${sectionLabel} class`,
    subjectName: 'Science',
    sectionId: sectionLabel,
    sectionLabel,
  }));
  return {
    id,
    firstName,
    lastName,
    lrn: '',
    classes,
    sections: sections.map((label) => ({ id: label, label })),
    openFlags: 0,
    critical: false,
    searchText: foldText(`${firstName} ${lastName} ${sections.join(' ')} Science`),
    ...of,
  } as StudentListEntry;
}

const STUDENTS = [
  student('nina', ['Niña', 'Peñaflor'], ['Emerald', 'Ruby'], { lrn: '136728140987' }),
  student('ben', ['Ben', 'Cruz'], ['Emerald B'], { openFlags: 3 }),
  student('ana', ['Ana', 'cruz'], ['Emerald'], { openFlags: 1, critical: true }),
  student('dan', ['Dan', 'Abad'], ['Ruby'], { openFlags: 1 }),
];
const ids = (students: readonly StudentListEntry[]) => students.map(({ id }) => id);

test.each([
  ['a name without its accents', { search: 'nina penaflor' }, ['nina']],
  ['a name with accents it has not', { search: 'Béñ' }, ['ben']],
  ['words of several fields, in any order', { search: ' ruby  SCIENCE ' }, ['nina', 'dan']],
  ['part of an LRN, whatever else is typed', { search: 'lrn 6728-14' }, ['nina']],
  ['two digits as text alone', { search: '67' }, []],
  ['a class', { classId: 'Emerald class' }, ['nina', 'ana']],
  ['flagged ones', { show: 'flagged' }, ['ben', 'ana', 'dan']],
  ['critical ones of a class', { show: 'critical', classId: 'Ruby class' }, []],
  ['starred ones', { show: 'starred' }, ['dan']],
] as const)('finds %s', (_case, wanted, found) => {
  const starred = ['student:dan', 'class:ana'] as const;
  expect(ids(findStudents(STUDENTS, { ...NO_FILTERS, ...wanted }, starred))).toEqual(found);
});

test.each([
  ['last', 'asc', null, ['dan', 'ana', 'ben', 'nina']],
  ['last', 'desc', null, ['nina', 'ben', 'ana', 'dan']],
  ['first', 'asc', null, ['ana', 'ben', 'dan', 'nina']],
  // Section by section: "Emerald" with "Ruby" stands before "Emerald B".
  ['section', 'asc', null, ['ana', 'nina', 'ben', 'dan']],
  ['section', 'desc', null, ['dan', 'ben', 'nina', 'ana']],
  ['section', 'desc', 'Emerald class', ['dan', 'ben', 'ana', 'nina']],
  ['flags', 'desc', null, ['ana', 'ben', 'dan', 'nina']],
  ['flags', 'asc', null, ['nina', 'dan', 'ben', 'ana']],
] as const)('sorts by %s, %s, with the class %s', (sort, direction, classId, order) => {
  expect(ids(sortStudents(STUDENTS, sort, direction, classId))).toEqual(order);
});

test('a class that has left the list filters nobody', () => {
  const filters = { ...NO_FILTERS, classId: 'gone' };
  expect(withinClasses(filters, STUDENTS[0]?.classes ?? [])).toEqual(NO_FILTERS);
});

test.each([
  [12, 12, 3, {}, '12 students across 3 classes'],
  [1, 1, 1, { search: ' ' }, '1 student across 1 class'],
  [0, 1, 1, { search: 'x' }, '0 of 1 student'],
])('counts %s of %s', (shown, total, classes, filters, line) => {
  expect(countLine(shown, total, classes, { ...NO_FILTERS, ...filters })).toBe(line);
});
