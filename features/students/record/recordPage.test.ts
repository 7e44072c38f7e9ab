import { act, renderHook } from '@testing-library/react-native';
import { attendanceDateLabels, daysRange } from './attendanceDateLabels';
import { formatCalendarDate } from './calendarDate';
import { NO_STUDENT, type StudentClassContext } from './studentDetail';
import { useRecordPeriod } from './useRecordPeriod';

const inClass = (id: string, gradingSystem: string, quartersWithWork: number[]) => ({
  selectedClass: { id, gradingSystem } as StudentClassContext,
  quartersWithWork,
});

describe('the period of a learner’s grades', () => {
  beforeEach(() => jest.useFakeTimers({ now: new Date(2027, 3, 1) }));
  afterEach(() => jest.useRealTimers());

  test('is chosen once for each class, and then by the teacher', () => {
    const { result, rerender } = renderHook(useRecordPeriod, {
      initialProps: inClass('math', 'quarters', []),
    });
    expect(result.current.period).toBe(4);
    rerender(inClass('math', 'quarters', [1, 2]));
    expect(result.current.period).toBe(2);
    act(() => result.current.choosePeriod(3));
    rerender(inClass('math', 'quarters', [1]));
    expect(result.current.period).toBe(3);

    rerender(NO_STUDENT as never);
    rerender(inClass('art', 'quarters', [1]));
    expect(result.current.period).toBe(1);
  });

  test.each([
    ['the last term in the fourth quarter of the year', new Date(2027, 3, 1), 3],
    ['the first term until its examinations are over', new Date(2026, 8, 7), 1],
  ])('is %s', (_case, today, term) => {
    jest.setSystemTime(today);
    const { result } = renderHook(() => useRecordPeriod(inClass('terms', 'terms', [1, 2, 3])));
    expect(result.current.period).toBe(term);
  });
});

test.each([
  [[], 'Your recorded class days'],
  [['2026-09-14'], 'Sep 14, 2026'],
  [['2026-08-03', '2026-09-14'], 'Aug 3 – Sep 14, 2026'],
  [['2025-12-15', '2026-01-12'], 'Dec 15, 2025 – Jan 12, 2026'],
])('the days %j are "%s"', (days, range) => {
  expect(daysRange(days.map((day) => attendanceDateLabels(day, 'en')))).toBe(range);
});

test('what is no date stays as it is stored', () => {
  expect(attendanceDateLabels('soon', 'en')).toMatchObject({ day: 'soon', full: 'soon', year: '' });
  const keys = ['2026-07-05', '2026-13-05', 'soon'];
  expect(keys.map((key) => formatCalendarDate(key, 'en'))).toEqual([
    'Jul 5, 2026',
    '2026-13-05',
    'soon',
  ]);
});
