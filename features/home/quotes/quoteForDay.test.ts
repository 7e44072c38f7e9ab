import { inTimeZone } from '@/domain/testing/inTimeZone';
import { cycleOrder, localDayNumber, quoteForDay, seeded } from './quoteForDay';
import { QUOTES } from './quotes';

test('the order is the one that every phone works out', () => {
  expect(seeded(0)()).toBe(0.26642920868471265);
  expect(cycleOrder(0, 34).slice(0, 8)).toEqual([18, 0, 9, 4, 16, 6, 2, 1]);
  expect(quoteForDay(new Date(2024, 0, 1))).toBe(QUOTES[18]);
});

test.each(['Asia/Manila', 'America/Los_Angeles'])('a quote lasts a local day in %s', (zone) => {
  inTimeZone(zone, () => {
    expect(localDayNumber(new Date(1970, 0, 1, 0, 0))).toBe(0);
    expect(localDayNumber(new Date(2025, 2, 9, 23, 59))).toBe(
      localDayNumber(new Date(2025, 2, 10, 0, 0)) - 1,
    );
  });
});

test('each quote shows once in a cycle, and not again for a week', () => {
  const days = Array.from({ length: 200 }, (_, cycle) => cycleOrder(cycle - 100, 34)).flat();
  for (let first = 0; first < days.length; first += 34) {
    expect(new Set(days.slice(first, first + 34)).size).toBe(34);
  }
  const gaps = days
    .map((quote, day) => days.indexOf(quote, day + 1) - day)
    .filter((gap) => gap > 0);
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(8);
  expect(QUOTES).toHaveLength(34);
  expect(QUOTES.filter(({ translation }) => translation)).toHaveLength(2);
});
