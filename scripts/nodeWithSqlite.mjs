const hasSqlite = Number(process.versions.node.split('.')[0]) >= 24;

/** The command for a Node with an SQLite of its own, as phones have one. An older Node fetches a newer. */
export const NODE_WITH_SQLITE = hasSqlite
  ? [process.execPath]
  : ['npx', '--yes', '--package', 'node@24', 'node'];
