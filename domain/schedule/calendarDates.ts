import { z } from 'zod';
import { dayToKey, isRealDate, padded, parseIsoDate } from '@/domain/schedule/dateKeys';

/** A stored date: the key of a day that exists. */
export const calendarDateSchema = z
  .string()
  .regex(/^\d{4}-\d{2}-\d{2}$/, 'Use a date like 2011-06-15.')
  .refine(hasRealParts, 'That date does not exist.');

function hasRealParts(text: string): boolean {
  const [year = Number.NaN, month = Number.NaN, day = Number.NaN] = text.split('-').map(Number);
  return isRealDate({ year, month, day });
}

export const optionalCalendarDateSchema = z
  .string()
  .optional()
  .transform((text) => text?.trim() || undefined)
  .pipe(calendarDateSchema.optional());

/** Turns a date typed as month/day/year into its key, or null when there is no such date. */
export function usDateToIso(text: string): string | null {
  const match = /^(\d{1,2})\/(\d{1,2})\/(\d{4})$/.exec(text.trim());
  if (!match) {
    return null;
  }
  const date = { year: Number(match[3]), month: Number(match[1]), day: Number(match[2]) };
  return isRealDate(date) ? dayToKey(date) : null;
}

export function isoToUsDate(text: string): string {
  const date = parseIsoDate(text);
  return date ? `${padded(date.month)}/${padded(date.day)}/${text.slice(0, 4)}` : '';
}
