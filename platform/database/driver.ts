import { Paths } from 'expo-file-system';
import { defaultDatabaseDirectory, openDatabaseAsync } from 'expo-sqlite';
import type { OpenStorage } from './driver.types';
import { connect, fileName } from './expoConnection';

/** With less, Android itself calls its storage low. */
const SPARE_BYTES = 500_000_000;

/** SQLite on the phone: one connection writes, another reads beside it. */
export const openStorage: OpenStorage = async (name) => {
  const writer = connect(await openDatabaseAsync(fileName(name)));
  // With a write-ahead log, readers see the last commit and never wait for the writer.
  await writer.runAll([
    'PRAGMA journal_mode = WAL',
    // Emptying that log, as erasing does, waits for reads that are still at it.
    'PRAGMA busy_timeout = 5000',
    // Without it, the log stays as large as the largest download. What it keeps lets a full phone take in a
    // month of another device's records.
    'PRAGMA journal_size_limit = 32000000',
    // Not every Android names a folder for such files. SQLite leaves none of them behind.
    `PRAGMA temp_store_directory = '${defaultDatabaseDirectory}'`,
    // With the usual 2 MB, writing a download takes twice as long.
    'PRAGMA cache_size = -16000',
  ]);
  const reader = connect(await openDatabaseAsync(fileName(name), { useNewConnection: true }));
  /**
   * What a download of some years leaves in temporary tables is more than a phone's memory can spare. On a
   * full phone it stays in memory all the same, or nothing could be sent and saved any more. But the first
   * download always goes to a file: it takes as much room as the records need afterwards, and fails before
   * they have filled the phone.
   *
   * The change between the two does away with the old file, which would keep its size, and needs no room
   * for that.
   */
  const renewTemporary = (isFirst: boolean) => {
    const place = isFirst || Paths.availableDiskSpace > SPARE_BYTES ? 'FILE' : 'MEMORY';
    return writer.runAll(['PRAGMA temp_store = DEFAULT', `PRAGMA temp_store = ${place}`]);
  };
  return { writer: { ...writer, renewTemporary }, reader };
};
