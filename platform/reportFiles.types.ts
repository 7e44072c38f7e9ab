export type ReportFormat = 'pdf' | 'csv';

/** A printed report: the texts as they stand on its pages, and their colours. */
export type PrintedReport = {
  colours: Record<
    'text' | 'faint' | 'brand' | 'heading' | 'line' | 'head' | 'summary' | 'summaryLine',
    string
  >;
  heading: string;
  meta: string;
  summary: string;
  columns: readonly { title: string; isFigure: boolean }[];
  rows: string[][];
  /** Stands in the table when it has no rows. */
  nothing: string;
  note: string;
};

export type ReportContent = {
  /** The file's name without its ending. */
  filenameStem: string;
  csv: string;
  html: string;
  /** What the HTML says, for browsers: they print only their own page, and give no file. */
  printed: PrintedReport;
};

/** A file in the app's cache, until it is discarded. */
export type PreparedReport = { format: ReportFormat; name: string; size: number; uri: string };

export type SavedReport = {
  filename: string;
  folderName: string;
  /** The file's size in bytes. */
  size: number;
  /** The copy that now belongs to the teacher. */
  savedUri: string;
};

export type ReportFiles = {
  prepareQuarterlyCsv: (report: ReportContent) => Promise<PreparedReport>;
  prepareQuarterlyPdf: (report: ReportContent) => Promise<PreparedReport>;
  /** Copies the file to where the teacher finds it. */
  savePreparedReport: (prepared: PreparedReport) => Promise<SavedReport>;
  /** Opens the saved copy in another app. Rejects when none can. */
  viewExportedReport: (exported: { savedUri: string; format: ReportFormat }) => Promise<void>;
  sharePreparedReport: (prepared: PreparedReport) => Promise<void>;
  /** Removes the file from the cache, if it is still there. */
  discardPreparedReport: (prepared: PreparedReport | null) => void;
};

export const REPORT_TYPES = { csv: 'text/csv', pdf: 'application/pdf' } as const;
