import { PermissionsAndroid, Platform } from 'react-native';
import { reportFiles } from './reportFiles';
import type { ReportContent } from './reportFiles.types';

/** The phone's files by address, and what was done with them. */
const mockPhone = {
  files: new Map<string, string>(),
  downloads: [] as unknown[],
  isMoveBroken: false,
  isCopyBroken: false,
  canShare: true,
  opened: [] as unknown[],
};

jest.mock('expo-file-system', () => {
  class File {
    uri: string;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
    }
    get name() {
      return this.uri.split('/').pop();
    }
    get exists() {
      return mockPhone.files.has(this.uri);
    }
    get size() {
      return Buffer.byteLength(mockPhone.files.get(this.uri) ?? '');
    }
    create() {
      mockPhone.files.set(this.uri, '');
    }
    write(text: string) {
      mockPhone.files.set(this.uri, text);
    }
    delete() {
      if (!mockPhone.files.delete(this.uri)) throw new Error('There is no such file.');
    }
    async move(to: File) {
      if (mockPhone.isMoveBroken) throw new Error('full');
      mockPhone.files.set(to.uri, mockPhone.files.get(this.uri) ?? '');
      this.delete();
      this.uri = to.uri;
    }
  }
  return { File, Paths: { cache: 'file:///cache' } };
});
jest.mock('expo-print', () => ({
  printToFileAsync: async ({ html, width, height }: Record<string, unknown>) => {
    mockPhone.files.set('file:///cache/Print/1.pdf', `${width} × ${height}: ${html}`);
    return { uri: 'file:///cache/Print/1.pdf' };
  },
}));
jest.mock('expo-sharing', () => ({
  isAvailableAsync: async () => mockPhone.canShare,
  shareAsync: async (...given: unknown[]) => void mockPhone.opened.push(given),
}));
jest.mock('react-native-blob-util', () => ({
  __esModule: true,
  default: {
    MediaCollection: {
      createMediafile: async (entry: unknown, collection: string) => {
        mockPhone.downloads.push([entry, collection]);
        return 'content://downloads/1';
      },
      writeToMediafile: async (_uri: string, path: string) => {
        if (mockPhone.isCopyBroken) throw new Error('full');
        if (!mockPhone.files.has(`file://${path}`)) throw new Error(`No file at ${path}`);
      },
    },
    fs: { unlink: async () => void mockPhone.downloads.pop() },
    android: {
      actionViewIntent: async (...given: unknown[]) => void mockPhone.opened.push(given),
    },
  },
}));

const report = { filenameStem: 'elom-q2 ñ', csv: 'ñ', html: '<p>' } as ReportContent;
const runs = (version: number) => jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);

beforeEach(() => {
  mockPhone.files.clear();
  Object.assign(mockPhone, { downloads: [], opened: [] });
  Object.assign(mockPhone, { isMoveBroken: false, isCopyBroken: false, canShare: true });
  runs(34);
});

test('a spreadsheet is saved, opened, shared, and leaves nothing in the cache', async () => {
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  expect(prepared).toMatchObject({ format: 'csv', name: 'elom-q2 ñ.csv', size: 2 });
  const saved = await reportFiles.savePreparedReport(prepared);
  expect(saved).toEqual({
    filename: 'elom-q2 ñ.csv',
    folderName: 'Downloads / ELOM',
    size: 2,
    savedUri: 'content://downloads/1',
  });
  const entry = { name: 'elom-q2 ñ.csv', parentFolder: 'ELOM', mimeType: 'text/csv' };
  expect(mockPhone.downloads).toEqual([[entry, 'Download']]);

  await reportFiles.viewExportedReport({ ...saved, format: 'csv' });
  await reportFiles.sharePreparedReport(prepared);
  expect(mockPhone.opened).toEqual([
    ['content://downloads/1', 'text/csv'],
    [prepared.uri, expect.objectContaining({ dialogTitle: 'Share ELOM CSV Report' })],
  ]);
  reportFiles.discardPreparedReport(prepared);
  reportFiles.discardPreparedReport(prepared);
  expect(mockPhone.files.size).toBe(0);
});

test('a page is printed on its side, and a failure leaves no file', async () => {
  const { uri } = await reportFiles.prepareQuarterlyPdf(report);
  expect([...mockPhone.files]).toEqual([[uri, '842 × 595: <p>']]);
  mockPhone.isMoveBroken = true;
  await expect(reportFiles.prepareQuarterlyPdf(report)).rejects.toThrow('full');
  expect(mockPhone.files.size).toBe(0);
});

test('a copy that fails takes its entry in Downloads back', async () => {
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  mockPhone.isCopyBroken = true;
  await expect(reportFiles.savePreparedReport(prepared)).rejects.toThrow('full');
  expect(mockPhone.downloads).toEqual([]);
});

test('Android 9 is asked for its storage, and nothing is written when it refuses', async () => {
  runs(28);
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied');
  const saving = reportFiles.savePreparedReport(prepared);
  await expect(saving).rejects.toThrow('Storage permission was not granted.');
  expect(mockPhone.downloads).toEqual([]);
  ask.mockResolvedValue('granted');
  await reportFiles.savePreparedReport(prepared);
  expect(mockPhone.downloads).toEqual([
    [expect.objectContaining({ parentFolder: '/ELOM' }), 'Download'],
  ]);
});

test('a phone that can share no files says so', async () => {
  mockPhone.canShare = false;
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  await expect(reportFiles.sharePreparedReport(prepared)).rejects.toThrow(
    'File sharing is not available on this device.',
  );
});
