import { File, Paths } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import { PermissionsAndroid, Platform } from 'react-native';
import { REPORT_TYPES, type ReportFiles, type ReportFormat } from './reportFiles.types';

const FOLDER = 'ELOM';

/** The Android version from which on an app may add files to Downloads without asking. */
const ADDS_FREELY_SINCE = 29;

/** A4 on its side, in points: a file is printed upright whatever the page itself asks for. */
const PAGE = { width: 842, height: 595 };

/** A report is laid out for paper, whatever type size its teacher reads on the phone. */
const TYPE_SIZE = { textZoom: 100 };

const SHARING = {
  csv: { dialogTitle: 'Share ELOM CSV Report', UTI: 'public.comma-separated-values-text' },
  pdf: { dialogTitle: 'Share ELOM PDF Report', UTI: 'com.adobe.pdf' },
} as const;

/** Loaded when a report is first saved: a start needs none of it. */
const mediaStore = () =>
  (require('react-native-blob-util') as typeof import('react-native-blob-util')).default;

const toPrepared = ({ name, size, uri }: File, format: ReportFormat) => ({
  format,
  name,
  size,
  uri,
});

function removeFile(file: File): void {
  if (file.exists) file.delete();
}

async function requireStorage(): Promise<void> {
  if (Number(Platform.Version) >= ADDS_FREELY_SINCE) return;
  const { PERMISSIONS, RESULTS } = PermissionsAndroid;
  const answer = await PermissionsAndroid.request(PERMISSIONS.WRITE_EXTERNAL_STORAGE);
  if (answer !== RESULTS.GRANTED) throw new Error('Storage permission was not granted.');
}

export const reportFiles: ReportFiles = {
  prepareQuarterlyCsv: async ({ filenameStem, csv }) => {
    const file = new File(Paths.cache, `${filenameStem}.csv`);
    file.create({ overwrite: true, intermediates: true });
    file.write(csv);
    return toPrepared(file, 'csv');
  },

  prepareQuarterlyPdf: async ({ filenameStem, html }) => {
    const printed = new File((await printToFileAsync({ html, ...PAGE, ...TYPE_SIZE })).uri);
    const file = new File(Paths.cache, `${filenameStem}.pdf`);
    try {
      removeFile(file);
      // Another handle, since the one that moves a file follows it.
      await new File(printed.uri).move(file);
      return toPrepared(file, 'pdf');
    } catch (error) {
      removeFile(file);
      throw error;
    } finally {
      removeFile(printed);
    }
  },

  savePreparedReport: async ({ format, name, size, uri }) => {
    await requireStorage();
    const { MediaCollection, fs } = mediaStore();
    // Before Android 10 the package joins the folders without a sign between them.
    const parentFolder = Number(Platform.Version) >= ADDS_FREELY_SINCE ? FOLDER : `/${FOLDER}`;
    const entry = { name, parentFolder, mimeType: REPORT_TYPES[format] };
    const savedUri = await MediaCollection.createMediafile(entry, 'Download');
    try {
      await MediaCollection.writeToMediafile(savedUri, decodeURI(uri.replace('file://', '')));
    } catch (error) {
      // The empty entry may stay; why the copy failed matters more.
      await fs.unlink(savedUri).catch(() => undefined);
      throw error;
    }
    return { filename: name, folderName: `Downloads / ${FOLDER}`, size, savedUri };
  },

  viewExportedReport: async ({ savedUri, format }) => {
    const { android } = mediaStore();
    await android.actionViewIntent(savedUri.replace('file://', ''), REPORT_TYPES[format]);
  },

  sharePreparedReport: async ({ format, uri }) => {
    if (!(await isAvailableAsync())) {
      throw new Error('File sharing is not available on this device.');
    }
    await shareAsync(uri, { ...SHARING[format], mimeType: REPORT_TYPES[format] });
  },

  discardPreparedReport: (prepared) => {
    if (!prepared) return;
    try {
      removeFile(new File(prepared.uri));
    } catch {
      // The phone empties the cache by itself.
    }
  },
};
