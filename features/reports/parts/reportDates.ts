/*
 * Turns the first and last attendance dates of some figures into one readable text, using a single
 * date format made when the module loads.
 */
import { dateFromKey } from '@/domain/schedule/calendarPages';
import { localizedDateFormat } from '@/localisation/locale';
import type { Presentation } from '@/presentation/usePresentation';
import type { MarkFigures } from '../summary/reportSummary';

const DAY = localizedDateFormat({ month: 'short', day: 'numeric', year: 'numeric' });

/** "Sep 14, 2026 – Oct 2, 2026", or the one day; nothing without a mark. */
export function recordedSpan(
  { attendanceFrom, attendanceThrough }: MarkFigures,
  { dateText }: Presentation,
): string | null {
  if (attendanceFrom === null || attendanceThrough === null) return null;
  // The set keeps the order and drops a repeat, so two equal dates give one day without a dash.
  return [...new Set([attendanceFrom, attendanceThrough])]
    .map((day) => dateText(DAY.format, dateFromKey(day)))
    .join(' – ');
}
