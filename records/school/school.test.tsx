import { renderHook, waitFor } from '@testing-library/react-native';
import { database } from '../database';
import { useCalendarRange, useSchoolYearCalendar, useWeekCalendar } from './schoolCalendar';
import { readSchoolStructure } from './schoolStructure';
import { mayCreateStructure, readStructureAuthority } from './structureAuthority';

const deletedAt = new Date();
const place = { schoolId: 'home', schoolYearId: 'y' };

beforeEach(() =>
  database.write(async (block) => {
    await block.reset();
    await block
      .collection('schools')
      .createAll([
        { id: 'home', isPersonal: true },
        { id: 'school' },
        { id: 'deleted', isPersonal: true, deletedAt },
      ]);
    await block.collection('grade_levels').createAll([
      { schoolId: 'home', name: 'Grade 10', levelOrder: 10 },
      { schoolId: 'home', name: 'Grade 7', levelOrder: 7 },
      { schoolId: 'school', name: 'Grade 1', levelOrder: 1 },
    ]);
    await block.collection('sections').createAll([
      { ...place, name: 'Section 10' },
      { ...place, name: 'Section 9' },
      { ...place, name: 'Old', schoolYearId: 'before' },
      { ...place, name: 'Gone', deletedAt },
    ]);
    await block
      .collection('subjects')
      .createAll([{ schoolId: 'home', name: 'Science', weightPreset: 'stem' }]);
    await block
      .collection('school_years')
      .createAll([{ id: 'y', schoolId: 'home', startDate: '2026-06-15', endDate: '2027-03-31' }]);
    await block.collection('school_days').createAll([
      { ...place, date: '2026-09-14', note: 'Typhoon' },
      { ...place, date: '2026-09-20' },
      { ...place, date: '2026-09-15', isSchoolDay: true },
      { ...place, date: '2026-12-25', note: 'Christmas' },
    ]);
  }),
);

test('a school’s structure comes in the order in which it is chosen from', async () => {
  const structure = await readSchoolStructure('home', 'y');
  expect(structure.gradeLevels.map(({ name }) => name)).toEqual(['Grade 7', 'Grade 10']);
  expect(structure.sections.map(({ name }) => name)).toEqual(['Section 9', 'Section 10']);
  expect(structure.subjects).toMatchObject([{ code: null, subjectGroup: 'g1_10_science_math' }]);
});

test.each([
  ['home', 'own-workspace', true],
  ['school', 'administered', false],
  ['deleted', 'unknown', false],
  ['nowhere', 'unknown', false],
])('who decides on the structure of %s', async (schoolId, authority, mayCreate) => {
  const found = await readStructureAuthority(schoolId);
  expect(found).toBe(authority);
  expect(mayCreateStructure(found)).toBe(mayCreate);
});

test('the calendar holds the closed days of its range', async () => {
  const week = [new Date(2026, 8, 14), new Date(2026, 8, 20)];
  const inWeek = renderHook(() => useWeekCalendar('home', 'y', week));
  const inYear = renderHook(() => useSchoolYearCalendar('home', 'y'));
  const fromOctober = renderHook(() => useCalendarRange('home', 'y', '2026-10-01', null));
  await waitFor(() => expect(fromOctober.result.current.loading).toBe(false));
  await waitFor(() => expect(inYear.result.current.loading).toBe(false));
  await waitFor(() => expect(inWeek.result.current.loading).toBe(false));
  expect(inWeek.result.current.data).toEqual({
    closed: { '2026-09-14': 'Typhoon', '2026-09-20': '' },
    start: '2026-06-15',
    end: '2027-03-31',
  });
  expect(Object.keys(inYear.result.current.data.closed)).toHaveLength(3);
  expect(fromOctober.result.current.data.closed).toEqual({ '2026-12-25': 'Christmas' });
});
