import type { ReportClassRow } from '@/features/reports/summary/reportSummary';
import type { Presentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import { type ReportDraft, selectedClasses } from './reportDraft';

/** The classes that the report goes to, in words. */
export function scopeText(
  { classId }: ReportDraft,
  classes: readonly ReportClassRow[],
  { text, format }: Pick<Presentation, 'text' | 'format'>,
): string {
  if (classId === null && classes.length !== 1) {
    return format('All {0} classes selected', [classes.length]);
  }
  const [chosen] = selectedClasses({ classId }, classes);
  return chosen ? classTitle(chosen) : text('Choose a class');
}
