import { defaultDatabaseDirectory, openDatabaseAsync } from 'expo-sqlite';
import type { OpenStorage } from './driver.types';
import { connect, fileName } from './expoConnection';

/** SQLite on the phone: one connection writes, another reads beside it. */
export const openStorage: OpenStorage = async (name) => {
  const writer = connect(await openDatabaseAsync(fileName(name)));
  // With a write-ahead log, readers see the last commit and never wait for the writer.
  await writer.runAll([
    'PRAGMA journal_mode = WAL',
    // Emptying that log, as erasing does, waits for reads that are still at it.
    'PRAGMA busy_timeout = 5000',
    // Without it, the log stays as large as the largest download.
    'PRAGMA journal_size_limit = 8000000',
    // What a download of some years leaves in temporary tables is more than a phone's memory can spare.
    'PRAGMA temp_store = FILE',
    // Not every Android names a folder for such files. SQLite leaves none of them behind.
    `PRAGMA temp_store_directory = '${defaultDatabaseDirectory}'`,
    // With the usual 2 MB, writing a download takes twice as long.
    'PRAGMA cache_size = -16000',
  ]);
  const reader = connect(await openDatabaseAsync(fileName(name), { useNewConnection: true }));
  return { writer, reader };
};
