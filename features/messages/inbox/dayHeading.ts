const DAY_MS = 86_400_000;

/** A template in English with its number. */
export type DayHeading = { template: string; n: number };

const midnight = (date: Date) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();

/** Under which heading an entry stands. Both times are epoch milliseconds. */
export function dayHeading(at: number, now: number): DayHeading {
  const [then, today] = [new Date(at), new Date(now)];
  // Rounded: where clocks change, a day may have 23 or 25 hours.
  const days = Math.round((midnight(today) - midnight(then)) / DAY_MS);
  if (days <= 0) return { template: 'Today', n: 0 };
  if (days === 1) return { template: 'Yesterday', n: 1 };
  if (days < 7) return { template: '{0} days ago', n: days };
  if (days < 30) return ago(Math.floor(days / 7), 'week');

  const calendarMonths =
    12 * (today.getFullYear() - then.getFullYear()) + today.getMonth() - then.getMonth();
  const isIncomplete = today.getDate() < then.getDate();
  const months = Math.max(1, calendarMonths - Number(isIncomplete));
  return months < 12 ? ago(months, 'month') : ago(Math.floor(months / 12), 'year');
}

const ago = (n: number, unit: string): DayHeading => ({
  template: n === 1 ? `A ${unit} ago` : `{0} ${unit}s ago`,
  n,
});
