import { isValidPeriod, periodLabel } from '@/domain/grading/gradingPeriods';
import type { ReportContent } from '@/platform/reportFiles.types';
import { exportCsv } from './exportCsv';
import { exportHtml } from './exportHtml';
import { printedReport } from './printedReport';
import { ALL_CLASSES, type QuarterlyExportData } from './quarterlyExport';

export type QuarterlyExportDocument = QuarterlyExportData & ReportContent;

const LONGEST_SLUG = 48;

function scopeSlug(scopeLabel: string): string {
  if (scopeLabel === ALL_CLASSES) return 'all-classes';
  return scopeLabel
    .normalize('NFKD')
    .replace(/[^A-Za-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .toLowerCase()
    .slice(0, LONGEST_SLUG);
}

export function buildQuarterlyExportDocument(data: QuarterlyExportData): QuarterlyExportDocument {
  const { gradingSystem, quarter, scopeLabel, asOfDate, rows } = data;
  if (!isValidPeriod(gradingSystem, quarter)) throw new Error('Choose a valid grading period.');
  if (rows.some((row) => row.gradingSystem !== gradingSystem)) {
    throw new Error('Choose one grading system before exporting grades.');
  }
  const printed = printedReport(data);
  const period = periodLabel(gradingSystem, quarter, true).toLowerCase();
  return {
    ...data,
    csv: exportCsv(data),
    html: exportHtml(printed),
    printed,
    filenameStem: `elom-${period}-${scopeSlug(scopeLabel)}-${asOfDate}`,
  };
}

let exportsSoFar = 0;

/** Gives each export a file of its own, also on the same day. */
export function withUniqueName(
  document: QuarterlyExportDocument,
  now: number,
): QuarterlyExportDocument {
  exportsSoFar += 1;
  const filenameStem = `${document.filenameStem}-${now.toString(36)}-${exportsSoFar}`;
  return { ...document, filenameStem };
}
