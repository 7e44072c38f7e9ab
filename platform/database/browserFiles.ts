import { systemClock } from '@/platform/clock';

/** Where the browser's SQLite keeps its files. */
const FOLDER = 'expo-sqlite';
const LONGEST_WAIT_MS = 5_000;
const PAUSE_MS = 100;

async function openFolder(): Promise<FileSystemDirectoryHandle | null> {
  const storage = await navigator.storage.getDirectory();
  try {
    return await storage.getDirectoryHandle(FOLDER);
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotFoundError') return null;
    throw error;
  }
}

/** Whether no other page holds a file of the folder: one that is held can't be written to. */
async function areFree(folder: FileSystemDirectoryHandle): Promise<boolean> {
  try {
    for await (const file of folder.values()) {
      if (file.kind === 'file') await (await file.createWritable()).abort();
    }
    return true;
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NoModificationAllowedError') return false;
    throw error;
  }
}

/**
 * Waits for the page that was here before, which holds the files until it has ended. SQLite must not
 * be asked earlier: refused once, it refuses for as long as this page lives.
 */
export async function waitForFreeFiles(): Promise<void> {
  const folder = await openFolder();
  if (!folder) return;
  for (let waitedMs = 0; !(await areFree(folder)); waitedMs += PAUSE_MS) {
    if (waitedMs >= LONGEST_WAIT_MS) throw new Error('Another page has the records open.');
    await new Promise<void>((resolve) => systemClock.after(PAUSE_MS, resolve));
  }
}
