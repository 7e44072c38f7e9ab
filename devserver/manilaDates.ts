const DAY_MS = 24 * 60 * 60 * 1000;
/** The schools' time zone, which has no summer time. */
const MANILA_MS = 8 * 60 * 60 * 1000;

export function manilaDateKey(moment: number): string {
  return new Date(moment + MANILA_MS).toISOString().slice(0, 10);
}

/** The moment of a time of day, as in "07:30", on a date in Manila. */
export function manilaMoment(key: string, time: string): string {
  return new Date(Date.parse(`${key}T${time}:00Z`) - MANILA_MS).toISOString();
}

export function addDays(key: string, days: number): string {
  return new Date(Date.parse(`${key}T00:00:00Z`) + days * DAY_MS).toISOString().slice(0, 10);
}
