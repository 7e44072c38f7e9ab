import { openDatabaseAsync } from 'expo-sqlite';
import { openTestDoor } from '@/platform/testDoor';
import { waitForFreeFiles } from './browserFiles';
import type { OpenStorage } from './driver.types';
import { connect, fileName } from './expoConnection';
import { SETTINGS } from './settings';

/** The browser's SQLite loads with the first database and can't open a second one meanwhile. */
let lastOpening: Promise<unknown> = Promise.resolve();
let hasFiles = false;

async function openFile(name: string) {
  if (!hasFiles) await waitForFreeFiles();
  hasFiles = true;
  return openDatabaseAsync(fileName(name));
}

/**
 * SQLite in the browser, where a second connection would see half of a write: there is one, and all
 * reads wait for their turn on it.
 */
export const openStorage: OpenStorage = async (name) => {
  const opening = lastOpening.then(() => openFile(name));
  lastOpening = opening.catch(() => null);
  const file = await opening;
  const writer = connect(file);
  // Large pages make writing several times faster here. An existing file keeps those it has.
  await writer.runAll(['PRAGMA page_size = 32768', ...SETTINGS]);
  return { writer, reader: null };
};

openTestDoor('openStorage', openStorage);
