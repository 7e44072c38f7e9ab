import { renderHook } from '@testing-library/react-native';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { AppAppearanceProvider } from '@/presentation/appearance';
import { usePresentation } from '@/presentation/usePresentation';
import { type ClassRosterEntry, EMPTY_CLASS_DETAIL } from '@/records/classes/classDetailModel';
import { EMPTY_GRADE_BOOK } from '@/records/gradebook/gradeBook';
import { findLearners, type LearnerFilter } from './findLearners';
import { spokenAttendance, spokenAverage, spokenFlags } from './spokenTiles';

const ROSTER: ClassRosterEntry[] = [
  { id: '1', name: 'Ibañez, José', lrn: '136728140987', flag: null },
  { id: '2', name: 'Reyes, Ana 2', lrn: '42', flag: 'critical' },
];

test.each<[string, LearnerFilter, string[]]>([
  ['ibanez', 'all', ['1']],
  ['JOSÉ', 'all', ['1']],
  ['1409-87', 'all', ['1']],
  ['   ', 'flagged', ['2']],
  ['ibanez', 'flagged', []],
])('"%s" among %s learners', (search, filter, ids) => {
  expect(findLearners(ROSTER, search, filter).map(({ id }) => id)).toEqual(ids);
});

test('tiles say what they lead to', () => {
  const english = renderHook(usePresentation).result.current;
  const schoolClass = { ...EMPTY_CLASS_DETAIL, attendanceRate: 63.75, recordedDays: 1 };
  expect(spokenAttendance(schoolClass, english)).toContain(
    '63.8 percent of recorded marks, across 1 day.',
  );
  const book = { ...EMPTY_GRADE_BOOK, classAverage: 84.25, computedLearners: 3, rosterSize: 40 };
  expect(spokenAverage({ ...schoolClass, gradingSystem: 'terms' }, 1, book, english)).toBe(
    'Term 1 class average: 84.3, 3 of 40 students graded. Open the gradebook',
  );
  expect(spokenFlags(schoolClass, english)).toContain('has not reached this class yet');
  expect(spokenFlags({ ...schoolClass, riskCheckedAt: 5 }, english)).toBe('0 students flagged');
  expect(spokenFlags({ ...schoolClass, flaggedStudents: 2 }, english)).toMatch(
    /^2 students flagged. Show/,
  );

  useDevicePreferences.setState({ language: 'fil' });
  const filipino = renderHook(usePresentation, {
    wrapper: AppAppearanceProvider,
  }).result.current;
  expect(spokenAttendance(schoolClass, filipino)).toMatch(
    /^Pagdalo: 63.8 porsiyento sa naitalang pagdalo, sa 1 araw/,
  );
});
