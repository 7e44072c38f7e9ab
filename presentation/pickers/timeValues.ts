import { padded } from '@/domain/schedule/dateKeys';
import { clockTime } from '@/domain/schedule/scheduleTexts';

/*
 * Times of day are stored as "09:30" and chosen as minutes since midnight, in steps of five. A
 * class ends on the day it starts, so no choice reaches midnight.
 */

const STEP = 5;
const DAY = 24 * 60;
const HALF_DAY = DAY / 2;

/** Where the wheels start when nothing is chosen: at 7:00 AM, or an hour after the start. */
const FIRST_CLASS = 7 * 60;
const USUAL_LENGTH = 60;

/** The wheels: hour, minute, and AM or PM. */
export type TimeColumn = 'hour' | 'minute' | 'period';

export function parseTime(text: string): { hour: number; minute: number } | null {
  const match = /^(\d{1,2}):(\d{2})$/.exec(text.trim());
  if (!match) return null;
  const hour = Number(match[1]);
  const minute = Number(match[2]);
  return hour < 24 && minute < 60 ? { hour, minute } : null;
}

export function timeMinutes(text: string): number | null {
  const time = parseTime(text);
  return time && time.hour * 60 + time.minute;
}

export const formatTime = (hour: number, minute: number) => `${padded(hour)}:${padded(minute)}`;

export const timeValue = (minutes: number) => formatTime(Math.floor(minutes / 60), minutes % 60);

/** A time in minutes as it is read: "9:05 AM". */
export const timeLabel = (minutes: number) => clockTime(timeValue(minutes));

/** A stored time on the 12-hour clock. What is no time stays as it is. */
export function displayTime(text: string): string {
  const minutes = timeMinutes(text);
  return minutes === null ? text : timeLabel(minutes);
}

/** A length of time as it is read: "1 hour 30 min". */
export function timeSpan(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  const parts = [
    hours > 0 && `${hours} ${hours === 1 ? 'hour' : 'hours'}`,
    rest > 0 && `${rest} min`,
  ];
  return parts.filter(Boolean).join(' ');
}

/** The times on offer, which all lie after the start if there is one. */
export function availableTimes(start: number | null): number[] {
  const first = start === null ? 0 : start + STEP;
  const count = Math.max(0, Math.ceil((DAY - first) / STEP));
  return Array.from({ length: count }, (_, index) => first + index * STEP);
}

/** The time to open at: the chosen one or the next on offer. Null when there is no offer. */
export function initialTime(
  times: readonly number[],
  value: string,
  start: number | null,
): number | null {
  const target = timeMinutes(value) ?? (start === null ? FIRST_CLASS : start + USUAL_LENGTH);
  return times.find((time) => time >= target) ?? times.at(-1) ?? null;
}

/** The offered time nearest to what one turned wheel asks for; the others keep their place. */
export function changeTime(
  times: readonly number[],
  current: number,
  column: TimeColumn,
  value: number,
): number {
  const hour = Math.floor(current / 60);
  const half = Math.floor(current / HALF_DAY);
  const asked = {
    hour: () => 60 * ((value % 12) + 12 * half) + (current % 60),
    minute: () => 60 * hour + value,
    period: () => HALF_DAY * value + (current % HALF_DAY),
  }[column]();
  const unit = column === 'period' ? HALF_DAY : 60;

  let nearest = current;
  let distance = Number.POSITIVE_INFINITY;
  for (const time of times) {
    const isCandidate = Math.floor(time / unit) === Math.floor(asked / unit);
    if (!isCandidate || Math.abs(time - asked) >= distance) continue;
    nearest = time;
    distance = Math.abs(time - asked);
  }
  return nearest;
}
