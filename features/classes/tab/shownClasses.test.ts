import type { TeacherClassCard } from '@/records/classes/teacherClasses';
import { shownClasses } from './shownClasses';

const card = (id: string, of: Partial<TeacherClassCard>) =>
  ({ id, subjectCode: null, startTime: null, size: 0, recorded: false, ...of }) as TeacherClassCard;

const CARDS = [
  card('math 10', {
    subjectName: 'Math',
    sectionLabel: 'Grade 10 – A',
    startTime: '09:00',
    size: 40,
  }),
  card('math 9', {
    subjectName: 'Math',
    sectionLabel: 'Grade 9 – B',
    subjectCode: 'MTH9',
    size: 45,
  }),
  card('arts', {
    subjectName: 'Arts',
    sectionLabel: 'Grade 9 – B',
    startTime: '07:30',
    recorded: true,
  }),
];
const ALL = { search: '', starred: null, sort: 'subject', direction: 'asc' } as const;

test.each([
  ['by subject, then section', {}, ['arts', 'math 9', 'math 10']],
  ['backwards as a whole', { direction: 'desc' }, ['math 10', 'math 9', 'arts']],
  ['by section, then subject', { sort: 'section' }, ['arts', 'math 9', 'math 10']],
  ['by time, those without one last', { sort: 'schedule' }, ['arts', 'math 10', 'math 9']],
  ['by time backwards', { sort: 'schedule', direction: 'desc' }, ['math 9', 'math 10', 'arts']],
  ['by size', { sort: 'size' }, ['arts', 'math 10', 'math 9']],
  ['what is still to record first', { sort: 'status' }, ['math 9', 'math 10', 'arts']],
  ['a grade level', { search: ' grade 9 ' }, ['arts', 'math 9']],
  ['a code', { search: 'mth' }, ['math 9']],
  ['starred ones', { starred: ['student:math 9', 'class:arts', 'class:gone'] }, ['arts']],
] as const)('shows %s', (_case, wanted, ids) => {
  expect(shownClasses(CARDS, { ...ALL, ...wanted }).map(({ id }) => id)).toEqual(ids);
});
