/*
 * Checks what the alert and report requests accept, what a teacher is told when they are refused,
 * and the shape of the server's answer. The tables lay their changes over a valid base request, so
 * the fields named in a row decide its outcome. Time is frozen at NOW because the schemas compare
 * the delivery time with the current clock.
 */
import { isFutureDeliveryTime } from '@/domain/messages/deliveryTime';
import {
  alertRequestSchema,
  queueSummarySchema,
  reportRequestSchema,
} from '@/domain/messages/queueRequests';
import { problemsOf } from '@/domain/testing/problemsOf';

const NOW = '2025-06-10T08:00:00.000Z';
/**
 * The same id is repeated, so the rows at the limits also show that duplicate ids pass, while
 * duplicate channels are refused.
 */
const ids = (count: number) =>
  Array.from({ length: count }, () => '0b0e8f4e-9a3c-4d5e-8f00-aaaaaaaaaaaa');
const alert = { flagIds: ids(1), channels: ['sms', 'email'], schedule: 'now' };
const report = {
  classIds: ids(1),
  period: { kind: 'quarter', value: 4 },
  include: { attendance: false, grades: true },
  channels: ['email'],
  schedule: 'next_window',
};

// Without the frozen clock the custom date in June 2025 would lie in the past and the row that
// expects it to pass would fail.
beforeEach(() => jest.useFakeTimers({ now: new Date(NOW) }));
afterEach(() => jest.useRealTimers());

// The last row turns on the offset: 16:00:01 at +08:00 is 08:00:01 UTC, one second after NOW.
test.each([
  [{ flagIds: ids(200) }, true],
  [{ flagIds: ids(201) }, false],
  [{ flagIds: [] }, false],
  [{ flagIds: ['1'] }, false],
  [{ channels: ['sms', 'sms'] }, false],
  [{ channels: [] }, false],
  [{ schedule: 'custom', scheduledFor: '2025-06-10T16:00:01+08:00' }, true],
])('alert request %#', (changes, valid) => {
  expect(alertRequestSchema.safeParse({ ...alert, ...changes }).success).toBe(valid);
});

// A term may go up to 3 and a quarter up to 4; both start at 1 and must be whole. A report that
// includes neither attendance nor grades is refused.
test.each([
  [{ classIds: ids(50) }, true],
  [{ classIds: ids(51) }, false],
  [{ period: { kind: 'term', value: 3 } }, true],
  [{ period: { kind: 'quarter', value: 0 } }, false],
  [{ period: { kind: 'term', value: 2.5 } }, false],
  [{ include: { attendance: false, grades: false } }, false],
])('report request %#', (changes, valid) => {
  expect(reportRequestSchema.safeParse({ ...report, ...changes }).success).toBe(valid);
});

const future = 'scheduledFor: Choose a future delivery date and time.';

// The length limit must not end the checks early, or the time would go unjudged until the list was
// shortened. The list adds a problem of its own, hence toContain.
test.each([
  [alertRequestSchema, { ...alert, flagIds: ids(201), schedule: 'custom' }],
  [reportRequestSchema, { ...report, classIds: ids(51), schedule: 'custom' }],
])('too many at once don’t hide what is wrong with the time, %#', (schema, request) => {
  expect(problemsOf(schema, request)).toContain(future);
});

// NOW itself is refused, as the time must be later. In the third row the base schedule is
// next_window, which may not carry a date.
test.each([
  [alertRequestSchema, { ...alert, schedule: 'custom' }, [future]],
  [alertRequestSchema, { ...alert, schedule: 'custom', scheduledFor: NOW }, [future]],
  [
    reportRequestSchema,
    { ...report, scheduledFor: '2025-06-11T08:00:00.000Z' },
    ['scheduledFor: A custom date requires the custom delivery schedule.'],
  ],
  [
    reportRequestSchema,
    { ...report, period: { kind: 'term', value: 4 } },
    ['period.value: Choose Term 1, Term 2, or Term 3.'],
  ],
])('what a teacher is told, %#', (schema, request, problems) => {
  expect(problemsOf(schema, request)).toEqual(problems);
});

// The unknown note is dropped without an error.
test('a request carries nothing that was not asked for', () => {
  expect(Object.keys(alertRequestSchema.parse({ ...alert, note: '' }))).toEqual(Object.keys(alert));
});

// Here the current time is passed in, so the result does not hang on the clock. One millisecond is
// enough; unreadable and absent times count as not future.
test('only a time after now is in the future', () => {
  const now = Date.parse(NOW);
  expect(isFutureDeliveryTime('2025-06-10T08:00:00.001Z', now)).toBe(true);
  expect(isFutureDeliveryTime(NOW, now)).toBe(false);
  expect(isFutureDeliveryTime('tomorrow', now)).toBe(false);
  expect(isFutureDeliveryTime(undefined, now)).toBe(false);
});

// Counts are neither converted from text nor rounded, and an extra field such as region is left
// out of the result.
test('an answer must hold every count', () => {
  const answer = {
    queued: 3,
    recipients: 2,
    skippedNoContact: 0,
    skippedNoConsent: 0,
    skippedOptedOut: 0,
  };
  expect(queueSummarySchema.parse({ ...answer, region: 'NCR' })).toEqual(answer);
  for (const broken of [{ queued: '3' }, { recipients: -1 }, { skippedOptedOut: 0.5 }]) {
    expect(queueSummarySchema.safeParse({ ...answer, ...broken }).success).toBe(false);
  }
});
