/*
 * Tests the plain functions behind the report page: how a choice follows a fresh summary, which
 * period is read, how classes are ordered and what the average note says. Small made-up summaries
 * stand in for the database, built from NO_REPORTS with only the figures that a case needs.
 */
import { renderHook } from '@testing-library/react-native';
import { usePresentation } from '@/presentation/usePresentation';
import { averageNote } from '../parts/averageNote';
import { scopeOfAll, scopeOfClass } from '../parts/reportScope';
import { NO_REPORTS, type ReportClassRow, type ReportSummary } from '../summary/reportSummary';
import { inOrder } from './classOrder';
import { followSummary, NOTHING_CHOSEN, periodToRead, type ReportChoice } from './reportChoice';

/**
 * The id doubles as the subject name, so sorting by name is sorting by id. The cast is needed
 * because the spread gives the shape of a summary rather than of a class.
 */
const row = (id: string, figures: Partial<ReportClassRow> = {}) =>
  ({
    ...NO_REPORTS,
    id,
    subjectName: id,
    sectionLabel: '',
    openFlags: 0,
    ...figures,
  }) as unknown as ReportClassRow;

/**
 * The summary that each choice follows unless its case changes a part: one class "a", and work in
 * periods 1 and 2.
 */
const read: ReportSummary = {
  ...NO_REPORTS,
  availableGradingSystems: ['quarters', 'terms'],
  classes: [row('a')],
  quartersWithWork: [1, 2],
  schoolYearLabel: '2026–2027',
};
/**
 * What each case learns from that summary; a case that differs overrides it in its last column.
 */
const known = { gradingSystems: ['quarters', 'terms'], schoolYearLabel: '2026–2027' } as const;
/**
 * Is not among the classes of the summary, so it counts as gone.
 */
const chosenClass = { id: 'b', label: 'B' };

test.each<[string, Partial<ReportChoice>, Partial<ReportSummary>, Partial<ReportChoice>]>([
  ['takes the latest period with work', {}, {}, { period: 2 }],
  ['keeps the period that was chosen', { period: 1 }, {}, { period: 1 }],
  ['stays open without any work', {}, { quartersWithWork: [] }, { period: null }],
  ['leaves a class that is gone', { period: 1, schoolClass: chosenClass }, {}, { period: 1 }],
  [
    'follows a class to its new name',
    { period: 1, schoolClass: { id: 'a', label: 'Old' } },
    { classes: [row('a', { subjectName: 'Art', sectionLabel: 'Rose' })] },
    { period: 1, schoolClass: { id: 'a', label: 'Art · Rose' } },
  ],
  [
    'turns to the grading system that there is, and asks for its periods first',
    { period: 2 },
    { availableGradingSystems: ['terms'], quartersWithWork: [] },
    { gradingSystem: 'terms', period: null, gradingSystems: ['terms'] },
  ],
])('the choice %s', (_case, before, summary, after) => {
  // The last column lists only what differs from NOTHING_CHOSEN, so a dropped class shows up as
  // the null from there.
  const next = followSummary({ ...NOTHING_CHOSEN, ...before }, { ...read, ...summary });
  expect(next).toEqual({ ...NOTHING_CHOSEN, ...known, ...after });
  // Drawn again with the same figures, the page must come to rest.
  expect(followSummary(next, { ...read, ...summary, quartersWithWork: [] })).toBe(next);
});

test.each([
  ['2027-03-15', 'quarters', null, 4],
  ['2027-03-15', 'terms', null, 3],
  ['2027-03-15', 'terms', 1, 1],
  ['2026-09-07', 'quarters', null, 2],
  ['2026-09-07', 'terms', null, 1],
] as const)('on %s, %s with %s chosen read period %s', (day, gradingSystem, period, expected) => {
  const choice = { ...NOTHING_CHOSEN, gradingSystem, period };
  // A time without a zone is read as local, and noon keeps the day the same wherever the test
  // runs.
  expect(periodToRead(choice, new Date(`${day}T12:00`))).toBe(expected);
});

test('the classes that need the teacher come first', () => {
  // Given out of order, with "a" and "c" tied in both rate and missing grades, so the fallback to
  // names is tested too. Missing grades are 0 for d, 1 for c and a, and 5 for b.
  const classes = [
    row('d', { attendanceRate: null, studentCount: 3, graded: 3 }),
    row('c', { attendanceRate: 100, studentCount: 9, graded: 8 }),
    row('b', { attendanceRate: 0, studentCount: 5, graded: 0 }),
    row('a', { attendanceRate: 100, studentCount: 2, graded: 1 }),
  ];
  const order = (lens: Parameters<typeof inOrder>[1]) =>
    inOrder(classes, lens)
      .map(({ id }) => id)
      .join('');
  expect([order('overview'), order('attendance'), order('grades')]).toEqual([
    'abcd',
    'bacd',
    'bacd',
  ]);
});

test('the note says what the average is made of', () => {
  // usePresentation is a hook and needs a component around it, which renderHook provides.
  const english = renderHook(usePresentation).result.current;
  // Makes one class for each average. The overall average is just the first that is not null,
  // which is enough because the note only asks whether there is one.
  const noteOf = (...averages: (number | null)[]) => {
    const classes = averages.map((gradeAverage, index) => row(String(index), { gradeAverage }));
    const gradeAverage = averages.find((average) => average !== null) ?? null;
    return averageNote(scopeOfAll({ ...read, classes, gradeAverage, graded: 30 }), english);
  };
  expect(noteOf(null)).toBe('No grade average yet. Missing scores are not counted as zero.');
  expect(noteOf(88)).toBe('The average of 30 available student grades.');
  expect(noteOf(88, 90)).toBe('The average of all 2 class averages.');
  expect(noteOf(88, null, null)).toMatch(/^The average comes from 1 of 3 classes\./);
  expect(noteOf(88, 90, null)).toMatch(/^The average of 2 of 3 class averages\./);
  const one = scopeOfClass(row('a', { gradeAverage: 88, graded: 1 }));
  expect(averageNote(one, english)).toBe('The average of 1 available student grade.');
});
