import {
  EMPTY_GRADE_BOOK,
  type GradeBook,
  type GradeBookItem,
} from '@/records/gradebook/gradeBook';
import { type BookFind, bookRows, componentChips, statusChips } from './bookRows';

const learner = (name: string, quarterlyGrade: number | null, lrn = '') =>
  ({ id: name, name, lrn, quarterlyGrade }) as GradeBook['learners'][number];
const item = (name: string) => ({ id: name, name }) as GradeBookItem;

const book: GradeBook = {
  ...EMPTY_GRADE_BOOK,
  byComponent: {
    written_work: [item('Quiz 1'), item('Seatwork')],
    performance_task: [item('Quiz bee')],
    quarterly_assessment: [],
  },
  learners: [
    learner('Abad', null, '108412340001'),
    learner('Bello', 88, '000000001234'),
    learner('Cruz 12-34', 74),
    learner('Diaz', 88),
    learner('Ek', null),
    learner('Flores', 95),
  ],
};

const everything: BookFind = {
  view: 'students',
  component: 'all',
  status: 'all',
  search: '',
  sort: 'name',
};

test.each<[string, Partial<BookFind>, string[]]>([
  ['the best first', { sort: 'high' }, ['Flores', 'Bello', 'Diaz', 'Cruz 12-34', 'Abad', 'Ek']],
  ['the worst first', { sort: 'low' }, ['Cruz 12-34', 'Bello', 'Diaz', 'Flores', 'Abad', 'Ek']],
  ['those who pass', { status: 'passing' }, ['Bello', 'Diaz', 'Flores']],
  ['those without a grade', { status: 'incomplete' }, ['Abad', 'Ek']],
  ['digits of a number', { search: ' 12-34' }, ['Abad', 'Bello', 'Cruz 12-34']],
  ['assessments by name', { view: 'assessments', search: 'QUIZ' }, ['Quiz 1', 'Quiz bee']],
  [
    'those of a component, whatever the learners’ filter',
    { view: 'assessments', component: 'written_work', status: 'below' },
    ['Quiz 1', 'Seatwork'],
  ],
])('lists %s', (_case, find, names) => {
  expect(bookRows(book, { ...everything, ...find }).map(({ record }) => record.name)).toEqual(
    names,
  );
});

test('chips count all records, and leave out what a term class doesn’t weigh', () => {
  expect(statusChips(book).map(({ count }) => count)).toEqual([undefined, 3, 1, 2]);
  expect(componentChips(book).map(({ count }) => count)).toEqual([undefined, 2, 1, 0]);
  const weights = { written_work: 40, performance_task: 60, quarterly_assessment: 0 };
  const terms: GradeBook = { ...book, gradingSystem: 'terms', weights };
  expect(componentChips(terms).map(({ label }) => label)).toEqual([
    'All',
    'Written Work',
    'Performance Task',
  ]);
});
