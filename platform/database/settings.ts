/** What the writing connection works with in the browser and in Node. The phone's driver has its own. */
export const SETTINGS = [
  // Temporary tables are no files: the browser has few of those.
  'PRAGMA temp_store = MEMORY',
  // Room for the pages of a whole download, in KiB. With the usual 2 MB, writing one takes twice as long.
  'PRAGMA cache_size = -32000',
];
