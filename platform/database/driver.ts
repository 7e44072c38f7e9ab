import { openDatabaseAsync } from 'expo-sqlite';
import type { OpenStorage } from './driver.types';
import { connect, fileName } from './expoConnection';
import { SETTINGS } from './settings';

/** SQLite on the phone: one connection writes, another reads beside it. */
export const openStorage: OpenStorage = async (name) => {
  const writer = connect(await openDatabaseAsync(fileName(name)));
  // With a write-ahead log, readers see the last commit and never wait for the writer.
  await writer.runAll([
    'PRAGMA journal_mode = WAL',
    // Emptying that log, as erasing does, waits for reads that are still at it.
    'PRAGMA busy_timeout = 5000',
    ...SETTINGS,
  ]);
  const reader = connect(await openDatabaseAsync(fileName(name), { useNewConnection: true }));
  return { writer, reader };
};
