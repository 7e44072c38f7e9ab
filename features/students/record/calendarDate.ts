const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

/** "Jul 5, 2026" in every language; what is no date key stays as it is. */
export function formatCalendarDate(key: string): string {
  const [year, month, day] = key.split('-').map(Number);
  const name = MONTHS[(month ?? 0) - 1];
  return name && Number.isInteger(year) && Number.isInteger(day) ? `${name} ${day}, ${year}` : key;
}
