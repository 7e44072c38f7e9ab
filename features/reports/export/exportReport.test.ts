import type { Session } from '@supabase/supabase-js';
import { Platform } from 'react-native';
import { useSessionStore } from '@/backend/session/sessionStore';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { phone, resetPhone } from '@/platform/testing/phoneFiles';
import { database } from '@/records/database';
import { EXPORT_REQUEST } from '../testing/reportedClasses';
import { exportReport } from './exportReport';

jest.mock('expo-file-system', () => require('@/platform/testing/phoneFiles').fileSystem);
jest.mock('expo-print', () => require('@/platform/testing/phoneFiles').print);
jest.mock('expo-sharing', () => require('@/platform/testing/phoneFiles').sharing);
jest.mock('react-native-blob-util', () => require('@/platform/testing/phoneFiles').blobUtil);

/** Ends the time limits that run. */
let passTime: () => void;

beforeEach(async () => {
  resetPhone();
  useSessionStore.setState({ session: { user: { id: 'me' } } as Session });
  await database.write((block) => block.reset());
  jest.spyOn(appLifecycle, 'isActive').mockReturnValue(true);
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(34);
  const limits = new Set<() => void>();
  passTime = () => {
    for (const end of limits) end();
  };
  jest.spyOn(systemClock, 'after').mockImplementation((_delayMs, end) => {
    limits.add(end);
    return () => limits.delete(end);
  });
});

/** Exports pages until the phone has begun to print them, which lasts as long as the test wants. */
async function startPrinting(signal = new AbortController().signal) {
  let endPrint = () => {};
  const isPrinting = new Promise<void>((begun) => {
    phone.warmUp = () => {
      begun();
      return new Promise<void>((end) => {
        endPrint = end;
      });
    };
  });
  const exporting = exportReport(EXPORT_REQUEST, 'pdf', signal);
  await isPrinting;
  return { exporting, endPrint };
}

const settled = () => new Promise((done) => setTimeout(done));

test('pages that come after their time are thrown away', async () => {
  const { exporting, endPrint } = await startPrinting();
  passTime();
  await expect(exporting).rejects.toThrow('The report file took too long to create. Try again.');
  endPrint();
  await settled();
  expect(phone.files.size).toBe(0);
  expect(phone.downloads).toEqual([]);
});

test('nothing is saved for a teacher who has turned to something else', async () => {
  const turn = new AbortController();
  const { exporting, endPrint } = await startPrinting(turn.signal);
  turn.abort();
  endPrint();
  expect(await exporting).toBeNull();
  expect(phone.files.size).toBe(0);
  expect(phone.downloads).toEqual([]);
});

test('a saved report keeps its file for sharing, and one that could not be saved none', async () => {
  const { signal } = new AbortController();
  const exported = await exportReport(EXPORT_REQUEST, 'csv', signal);
  expect([...phone.files.keys()]).toEqual([exported?.prepared.uri]);
  expect(phone.downloads).toHaveLength(1);

  resetPhone();
  phone.isCopyBroken = true;
  await expect(exportReport(EXPORT_REQUEST, 'csv', signal)).rejects.toThrow('full');
  expect(phone.files.size).toBe(0);
});
