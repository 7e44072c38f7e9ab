import { attendanceInputSchema } from '@/domain/school/attendance';
import {
  gradeLevelSchema,
  schoolManagedClassSchema,
  schoolYearSchema,
  sectionSchema,
  subjectSchema,
} from '@/domain/school/schoolRecords';
import { problemsOf } from '@/domain/testing/problemsOf';

const ID = '0b0e8f4e-9a3c-4d5e-8f00-aaaaaaaaaaaa';

test.each([
  ['12', []],
  [-32768, []],
  ['1.5', ['levelOrder: Sort order must be a whole number.']],
  ['', ['levelOrder: Sort order must be a whole number.']],
  [undefined, ['levelOrder: Sort order must be a whole number.']],
  [40000, ['levelOrder: That sort order is out of range.']],
])('the sort order %p', (levelOrder, problems) => {
  expect(problemsOf(gradeLevelSchema, { name: 'Grade 7', levelOrder })).toEqual(problems);
});

test('a blank subject code is left out', () => {
  const subject = { name: 'Science', weightPreset: 'stem' };
  expect(subjectSchema.parse({ ...subject, code: ' ' }).code).toBeUndefined();
  expect(problemsOf(subjectSchema, { name: '', code: 'x'.repeat(33), weightPreset: '' })).toEqual([
    'name: This is required.',
    'code: Use 32 characters or fewer.',
    'weightPreset: Choose core, STEM, or applied.',
  ]);
});

test('a school year ends after it starts', () => {
  const year = { label: ' ', startDate: '2026-06-01', endDate: '2026-06-01' };
  expect(problemsOf(schoolYearSchema, year)).toEqual([
    'label: Enter a label, such as 2026-2027.',
    'endDate: The end date must be after the start date.',
  ]);
});

test('what a record belongs to must be chosen', () => {
  expect(problemsOf(sectionSchema, { gradeLevelId: '', name: 'Rizal' })).toEqual([
    'gradeLevelId: Choose a grade level.',
  ]);
  const cls = { sectionId: ID, subjectId: ID, teacherId: ID, startTime: '09:00', endTime: '10:00' };
  expect(schoolManagedClassSchema.parse({ ...cls, room: ' 12 ' })).toEqual({ ...cls, room: '12' });
  expect(
    problemsOf(schoolManagedClassSchema, { ...cls, teacherId: null, endTime: undefined }),
  ).toEqual(['teacherId: Choose a teacher.', 'endTime: Add an end time.']);
});

test('attendance holds marks and remarks by learner', () => {
  const day = { date: '2025-06-10', marks: { [ID]: 'late' } };
  expect(attendanceInputSchema.parse(day)).toEqual({ ...day, remarks: {} });
  for (const broken of [
    { marks: { [ID]: 'tardy' } },
    { marks: { ana: 'late' } },
    { remarks: { [ID]: 'x'.repeat(1001) } },
  ]) {
    expect(attendanceInputSchema.safeParse({ ...day, ...broken }).success).toBe(false);
  }
});
