import type { ReportClassRow } from '@/features/reports/summary/reportSummary';
import {
  followClasses,
  newReportDraft,
  type ReportDraft,
  reportProblems,
  reportRequest,
} from './reportDraft';
import type { ReportClasses } from './useReportClasses';

const JUNE = new Date(2026, 5, 15);
const now = JUNE.getTime();
const delivery = { email: true, sms: false, time: { schedule: 'now' as const } };
const classes = ['math', 'arts'].map((id) => ({ id }) as ReportClassRow);
const list = {
  ...{ classes, availableGradingSystems: [], quartersWithWork: [] },
  ...{ loading: false, error: null },
};
const problemsOf = (changes: Partial<ReportDraft>, changedList = {}) =>
  reportProblems({ ...newReportDraft(delivery), ...changes }, { ...list, ...changedList }, now);

const CUSTOM = {
  ...delivery,
  time: { schedule: 'custom' as const, scheduledFor: JUNE.toISOString() },
};

test.each<[string, Partial<ReportDraft>, object, (string | null)[]]>([
  ['nothing', {}, {}, [null, null, null]],
  [
    'the chosen class, since it was archived',
    { classId: 'gone' },
    {},
    ['Choose at least one available class.', null, null],
  ],
  [
    'the classes, which are still read',
    {},
    { loading: true },
    ['Loading report classes', null, null],
  ],
  [
    'the classes, which can’t be read',
    {},
    { error: 'No.' },
    ['Choose at least one available class.', null, null],
  ],
  [
    'a section and a channel',
    { attendance: false, grades: false, delivery: { ...delivery, email: false } },
    {},
    [null, 'Select at least one report section.', 'Select email, SMS, or both.'],
  ],
  [
    'a time, since it has passed',
    { delivery: CUSTOM },
    {},
    [null, null, 'Choose a future delivery date and time.'],
  ],
])('a report lacks %s', (_case, changes, changedList, problems) => {
  expect(problemsOf(changes, changedList)).toEqual(problems);
});

test('a request names the classes and the period that the draft shows', () => {
  const draft = { ...newReportDraft(delivery), period: 4 };
  expect(reportRequest(draft, classes)).toEqual({
    classIds: ['math', 'arts'],
    period: { kind: 'quarter', value: 4 },
    include: { attendance: true, grades: true },
    channels: ['email'],
    schedule: 'now',
  });
  // There is no fourth term.
  expect(reportRequest({ ...draft, kind: 'term', classId: 'arts' }, classes)).toMatchObject({
    classIds: ['arts'],
    period: { kind: 'term', value: 3 },
  });
});

test.each<[string, Partial<ReportDraft>, Partial<ReportClasses>, Partial<ReportDraft>]>([
  ['proposes the latest period with assessments', {}, {}, { period: 2 }],
  ['keeps the period that was chosen', { period: 1 }, {}, { period: 1 }],
  ['waits for the classes', {}, { loading: true }, { period: null }],
  ['leaves the period open without any assessment', {}, { quartersWithWork: [] }, { period: null }],
  [
    'turns to the grading system that there is, and asks for its periods first',
    { period: 2, classId: 'gone' },
    { availableGradingSystems: ['terms'] },
    { kind: 'term', period: null, classId: null },
  ],
])('a draft %s', (_case, before, changedList, after) => {
  const draft = { ...newReportDraft(delivery), ...before };
  const read = {
    ...list,
    availableGradingSystems: ['quarters' as const],
    quartersWithWork: [1, 2],
  };
  expect(followClasses(draft, { ...read, ...changedList })).toEqual({ ...draft, ...after });
});
