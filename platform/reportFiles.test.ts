import { PermissionsAndroid, Platform } from 'react-native';
import { reportFiles } from './reportFiles';
import type { ReportContent } from './reportFiles.types';
import { phone, resetPhone } from './testing/phoneFiles';

jest.mock('expo-file-system', () => require('./testing/phoneFiles').fileSystem);
jest.mock('expo-print', () => require('./testing/phoneFiles').print);
jest.mock('expo-sharing', () => require('./testing/phoneFiles').sharing);
jest.mock('react-native-blob-util', () => require('./testing/phoneFiles').blobUtil);

/**
 * The ñ takes two bytes in UTF-8, so the size of 2 expected below shows that bytes are counted,
 * not characters.
 */
const report = { filenameStem: 'elom-q2 ñ', csv: 'ñ', html: '<p>' } as ReportContent;
const runs = (version: number) => jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);

beforeEach(() => {
  resetPhone();
  // 34 is above the limit of 29, so saving asks for no permission unless a test picks an older
  // version.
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
  expect(phone.downloads).toEqual([[entry, 'Download']]);

  await reportFiles.viewExportedReport({ ...saved, format: 'csv' });
  await reportFiles.sharePreparedReport(prepared);
  expect(phone.opened).toEqual([
    ['content://downloads/1', 'text/csv'],
    [prepared.uri, expect.objectContaining({ dialogTitle: 'Share ELOM CSV Report' })],
  ]);
  reportFiles.discardPreparedReport(prepared);
  // Discarding twice must do no harm: by now the file is gone, and `delete` throws for a missing
  // one.
  reportFiles.discardPreparedReport(prepared);
  expect(phone.files.size).toBe(0);
});

test('a page is printed on its side, and a failure leaves no file', async () => {
  const { uri } = await reportFiles.prepareQuarterlyPdf(report);
  // Only the moved file may be left. The printer's own output, at another address, has to be gone.
  expect([...phone.files]).toEqual([[uri, '842 × 595: <p>']]);
  // The second report has the same name as the first. The old file is removed before the move, so
  // after the failure neither it nor the new printout remains.
  phone.isMoveBroken = true;
  await expect(reportFiles.prepareQuarterlyPdf(report)).rejects.toThrow('full');
  expect(phone.files.size).toBe(0);
});

test('a copy that fails takes its entry in Downloads back', async () => {
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  phone.isCopyBroken = true;
  await expect(reportFiles.savePreparedReport(prepared)).rejects.toThrow('full');
  expect(phone.downloads).toEqual([]);
});

test('Android 9 is asked for its storage, and nothing is written when it refuses', async () => {
  runs(28);
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied');
  const saving = reportFiles.savePreparedReport(prepared);
  await expect(saving).rejects.toThrow('Storage permission was not granted.');
  expect(phone.downloads).toEqual([]);
  // The refusal left the prepared file in the cache, so the same one can be saved on a second try.
  ask.mockResolvedValue('granted');
  await reportFiles.savePreparedReport(prepared);
  expect(phone.downloads).toEqual([
    [expect.objectContaining({ parentFolder: '/ELOM' }), 'Download'],
  ]);
});

test('a phone that can share no files says so', async () => {
  phone.canShare = false;
  const prepared = await reportFiles.prepareQuarterlyCsv(report);
  await expect(reportFiles.sharePreparedReport(prepared)).rejects.toThrow(
    'File sharing is not available on this device.',
  );
});
