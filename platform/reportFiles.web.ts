/*
 * Makes quarterly reports in the browser as files in memory, reached through object URLs. A CSV
 * text becomes a file directly; a PDF is first drawn with jsPDF from the report's texts, from top
 * to bottom, by a writer that tracks the height reached. Preparing enters the file in `contents`
 * under its URL. Saving and opening need only that URL, while sharing looks up the file.
 * Discarding drops both, so it has to come last.
 */
import { Asset } from 'expo-asset';
import type { jsPDF } from 'jspdf';
import {
  type PreparedReport,
  type PrintedReport,
  REPORT_TYPES,
  type ReportFiles,
  type ReportFormat,
} from './reportFiles.types';

/**
 * The keys double as jsPDF's font styles, so they must match the styles that the writer and the
 * table ask for.
 */
const FONTS = {
  normal: require('@expo-google-fonts/nunito/400Regular/Nunito_400Regular.ttf'),
  bold: require('@expo-google-fonts/nunito/700Bold/Nunito_700Bold.ttf'),
};

/** The margin of a page in points, as when the phone prints the HTML. */
const MARGIN = 39.6;
const SIZE = { brand: 8.6, heading: 18.6, text: 8.6, note: 7.8 };
const LINE = 1.45;

async function readAsBase64(asset: number): Promise<string> {
  const file = await (await fetch(Asset.fromModule(asset).uri)).blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    // The base64 data follows the comma of the data URL, and jsPDF's file store wants that part
    // alone.
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

async function addFonts(pdf: jsPDF): Promise<void> {
  for (const [style, asset] of Object.entries(FONTS)) {
    pdf.addFileToVFS(`${style}.ttf`, await readAsBase64(asset));
    pdf.addFont(`${style}.ttf`, 'Nunito', style);
  }
}

/** Writes from the top of the first page on, as long as the texts are short. */
function makeWriter(pdf: jsPDF) {
  const width = pdf.internal.pageSize.getWidth() - 2 * MARGIN;
  let top = MARGIN;
  return {
    width,
    top: () => top,
    // A negative height moves back up, which is needed when the text goes on at the top of a new
    // page.
    lower: (height: number) => {
      top += height;
    },
    write: (text: string, size: number, style: 'normal' | 'bold', colour: string, inset = 0) => {
      pdf.setFont('Nunito', style).setFontSize(size).setTextColor(colour);
      // Splitting measures with the font and size set at that moment, so the line above has to run
      // first.
      const lines: string[] = pdf.splitTextToSize(text, width - 2 * inset);
      pdf.text(lines, MARGIN + inset, top, { baseline: 'top', lineHeightFactor: LINE });
      // Two lines of 8.6 points move the top down by 2 × 8.6 × 1.45 = 24.94 points.
      top += lines.length * size * LINE;
    },
    // Measures without drawing or moving the top. It assumes the normal style, so the result
    // doesn't hold for bold text, whose lines may break elsewhere.
    heightOf: (text: string, size: number, inset: number) => {
      pdf.setFont('Nunito', 'normal').setFontSize(size);
      return pdf.splitTextToSize(text, width - 2 * inset).length * size * LINE;
    },
  };
}

/** Browsers print only the page that they show, so the report is drawn from its texts. */
async function drawPdf(printed: PrintedReport): Promise<Blob> {
  // Half a megabyte of scripts, which only an export needs.
  const [{ jsPDF }, { autoTable }] = await Promise.all([
    import('jspdf'),
    import('jspdf-autotable'),
  ]);
  const pdf = new jsPDF({
    orientation: 'landscape',
    unit: 'pt',
    format: 'a4',
    compress: true,
    putOnlyUsedFonts: true,
  });
  await addFonts(pdf);
  const { colours, columns, rows } = printed;
  const writer = makeWriter(pdf);
  writer.write('ELOM', SIZE.brand, 'bold', colours.brand);
  writer.write(printed.heading, SIZE.heading, 'bold', colours.heading);
  writer.lower(4);
  writer.write(printed.meta, SIZE.text, 'normal', colours.faint);
  writer.lower(12);

  const inset = 10;
  // The box has to be drawn before its text, or its fill would cover it, so the height is worked
  // out ahead. With 8 points of space above and below, a single line gives 8.6 × 1.45 + 16 =
  // 28.47.
  const height = writer.heightOf(printed.summary, SIZE.text, inset) + 2 * 8;
  pdf.setFillColor(colours.summary).setDrawColor(colours.summaryLine).setLineWidth(0.7);
  pdf.rect(MARGIN, writer.top(), writer.width, height, 'FD');
  writer.lower(8);
  writer.write(printed.summary, SIZE.text, 'normal', colours.text, inset);
  writer.lower(8 + 12);

  const table = { lineWidth: 0.7, lineColor: colours.line, valign: 'top' } as const;
  const nothing = {
    content: printed.nothing,
    colSpan: columns.length,
    styles: { halign: 'center', cellPadding: 18, textColor: colours.faint },
  } as const;
  autoTable(pdf, {
    startY: writer.top(),
    margin: MARGIN,
    theme: 'plain',
    rowPageBreak: 'avoid',
    styles: {
      ...table,
      font: 'Nunito',
      fontSize: SIZE.text,
      textColor: colours.text,
      cellPadding: { vertical: 5, horizontal: 5.8 },
    },
    headStyles: { fontStyle: 'bold', textColor: colours.heading, fillColor: colours.head },
    columnStyles: Object.fromEntries(
      columns.flatMap(({ isFigure }, index) => (isFigure ? [[index, { halign: 'right' }]] : [])),
    ),
    head: [
      columns.map(({ title, isFigure }) => ({
        content: title,
        styles: { halign: isFigure ? 'right' : 'left' },
      })),
    ],
    body: rows.length > 0 ? rows : [[nothing]],
    // Hands the table's end back to the writer. After a page break the cursor may stand higher
    // than the writer does, and the difference is then negative.
    didDrawPage: ({ cursor }) => {
      if (cursor) writer.lower(cursor.y - writer.top());
    },
  });

  // The 10 points are the gap above the note. A note of one line needs 7.8 × 1.45 + 10 = 21.31
  // points, and an A4 page on its side ends at about 595.28 - 39.6 = 555.68. So after a table that
  // ends at 540 the note goes to a new page, since 561.31 is too low.
  const noteHeight = writer.heightOf(printed.note, SIZE.note, 0) + 10;
  if (writer.top() + noteHeight > pdf.internal.pageSize.getHeight() - MARGIN) {
    pdf.addPage();
    writer.lower(MARGIN - writer.top());
  }
  writer.lower(10);
  writer.write(printed.note, SIZE.note, 'normal', colours.faint);
  return pdf.output('blob');
}

/** The contents of the prepared files: an address alone can't be shared. */
const contents = new Map<string, File>();

function toPrepared(content: Blob | string, stem: string, format: ReportFormat): PreparedReport {
  const file = new File([content], `${stem}.${format}`, { type: REPORT_TYPES[format] });
  // The URL keeps the file in memory until it is revoked, so each prepared report needs its
  // discard.
  const uri = URL.createObjectURL(file);
  contents.set(uri, file);
  return { format, name: file.name, size: file.size, uri };
}

export const reportFiles: ReportFiles = {
  prepareQuarterlyCsv: async ({ filenameStem, csv }) => toPrepared(csv, filenameStem, 'csv'),
  prepareQuarterlyPdf: async ({ filenameStem, printed }) =>
    toPrepared(await drawPdf(printed), filenameStem, 'pdf'),

  savePreparedReport: async ({ name, size, uri }) => {
    const link = document.createElement('a');
    link.href = uri;
    link.download = name;
    link.click();
    // The saved address is the prepared one, not that of the download, so it opens only until the
    // report is discarded.
    return { filename: name, folderName: 'Downloads', size, savedUri: uri };
  },

  viewExportedReport: async ({ savedUri }) => {
    // `window.open` gives null when the browser blocks the new page.
    if (!window.open(savedUri)) throw new Error('The browser opened no other page.');
  },

  sharePreparedReport: async ({ uri }) => {
    // After a discard the list is empty. `canShare` refuses a share with no files and no text, so
    // the error below covers this case too.
    const files = [contents.get(uri)].filter((file) => file !== undefined);
    if (!navigator.canShare?.({ files })) {
      throw new Error('File sharing is not available on this device.');
    }
    await navigator.share({ files });
  },

  discardPreparedReport: (prepared) => {
    if (!prepared) return;
    URL.revokeObjectURL(prepared.uri);
    contents.delete(prepared.uri);
  },
};
