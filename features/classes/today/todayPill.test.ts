import { timeContext, todayPill } from './todayPill';

const monday = new Date(2026, 8, 14);

test.each([
  [{ kind: 'ongoing', minutes: 90 }, 'Ongoing · ends in 1 hr 30 min', true, 'ends in 1 hr 30 min'],
  [{ kind: 'upcoming', minutes: 1 }, 'Starts in 1 min', true, 'starts in 1 min'],
  [{ kind: 'untimed' }, 'Meets today · time not set', true, null],
  [{ kind: 'ended' }, 'Class time has ended', false, null],
  [
    { kind: 'closed', reason: 'Heroes’ Day', next: monday },
    'Heroes’ Day Next class: Monday.',
    false,
    null,
  ],
  [{ kind: 'closed', reason: 'Closed.', next: null }, 'Closed.', false, null],
  [{ kind: 'not-today', next: monday }, 'No class today · next on Monday', false, null],
  [{ kind: 'not-today', next: null }, 'No meeting days set', false, null],
] as const)('words $kind', (status, text, isLive, context) => {
  expect(todayPill(status)).toEqual({ text, isLive });
  expect(timeContext(status)).toBe(context);
});
