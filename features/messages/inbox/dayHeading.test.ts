import { dayHeading } from './dayHeading';

test.each([
  ['2026-09-15T08:00', '2026-09-15T07:00', 'Today', 0],
  ['2026-09-14T23:59', '2026-09-15T00:01', 'Yesterday', 1],
  ['2026-09-09T12:00', '2026-09-15T07:00', '{0} days ago', 6],
  ['2026-09-02T12:00', '2026-09-15T07:00', 'A week ago', 1],
  ['2026-08-17T12:00', '2026-09-15T07:00', '{0} weeks ago', 4],
  ['2026-01-01T12:00', '2026-01-31T07:00', 'A month ago', 1],
  ['2026-01-31T12:00', '2026-03-02T07:00', 'A month ago', 1],
  ['2025-03-15T12:00', '2026-03-14T07:00', '{0} months ago', 11],
  ['2025-03-15T12:00', '2026-03-15T07:00', 'A year ago', 1],
  ['2024-03-15T12:00', '2026-03-15T07:00', '{0} years ago', 2],
])('%s, seen at %s, was %s', (at, now, template, n) => {
  expect(dayHeading(Date.parse(at), Date.parse(now))).toEqual({ template, n });
});
