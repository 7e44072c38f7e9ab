/** What the writing connection works with in the browser and in Node. The phone's driver has its own. */
export const SETTINGS = [
  // Temporary tables are no files: the browser has few of those.
  'PRAGMA temp_store = MEMORY',
  // In KiB: room for the indexes of eight years. Without it, each new row writes some of their pages anew.
  'PRAGMA cache_size = -96000',
];
