import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { reportFiles } from '@/platform/reportFiles';
import type { PreparedReport, ReportFormat, SavedReport } from '@/platform/reportFiles.types';
import {
  buildQuarterlyExportDocument,
  type QuarterlyExportDocument,
  withUniqueName,
} from './exportDocument';
import type { QuarterlyExportRequest } from './quarterlyExport';
import { readQuarterlyExportData } from './readQuarterlyExportData';

export type ExportedReport = SavedReport & {
  format: ReportFormat;
  /** Stays in the cache for sharing, until it is discarded. */
  prepared: PreparedReport;
  document: QuarterlyExportDocument;
};

const { discardPreparedReport, prepareQuarterlyCsv, prepareQuarterlyPdf, savePreparedReport } =
  reportFiles;

/**
 * Writes the report to a file and saves it where the teacher finds it. Once the teacher has turned
 * to something else, or away from the app before the file is saved, there is no report to show.
 */
export async function exportReport(
  request: QuarterlyExportRequest,
  format: ReportFormat,
  signal: AbortSignal,
): Promise<ExportedReport | null> {
  const isWanted = () => !signal.aborted && appLifecycle.isActive();
  const data = await withTimeout(
    readQuarterlyExportData(request),
    TIMEOUT.request,
    'The report took too long to prepare. Try again.',
  );
  if (!isWanted()) return null;

  const document = withUniqueName(buildQuarterlyExportDocument(data), systemClock.now());
  const prepared = await prepareInTime(document, format);
  let exported: ExportedReport | null = null;
  try {
    if (!isWanted()) return null;
    const saved = await savePreparedReport(prepared);
    if (!signal.aborted) exported = { ...saved, format, prepared, document };
    return exported;
  } finally {
    if (!exported) discardPreparedReport(prepared);
  }
}

/** A file that comes too late is removed as soon as it is there. */
async function prepareInTime(document: QuarterlyExportDocument, format: ReportFormat) {
  const preparing =
    format === 'csv' ? prepareQuarterlyCsv(document) : prepareQuarterlyPdf(document);
  let isLate = false;
  preparing.then(
    (prepared) => isLate && discardPreparedReport(prepared),
    () => undefined,
  );
  try {
    return await withTimeout(
      preparing,
      TIMEOUT.request,
      'The report file took too long to create. Try again.',
    );
  } catch (error) {
    isLate = true;
    throw error;
  }
}
