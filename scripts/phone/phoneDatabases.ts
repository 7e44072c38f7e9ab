import { setTimeout as pause } from 'node:timers/promises';
import { Database, type JSValue } from 'node-sqlite3-wasm';

type DatabaseFile = { database: Database; writer: object | null };

/**
 * The phone's databases, in memory. Node's SQLite has no write-ahead log, so all connections to a
 * file are one, and wait for the end of a transaction that isn't theirs.
 */
export function phoneDatabases() {
  const files = new Map<string, DatabaseFile>();
  let endings = 0;

  function open(path: string) {
    const file = files.get(path) ?? { database: new Database(':memory:'), writer: null };
    files.set(path, file);
    const { database } = file;
    const endingsBefore = endings;
    const connection = {
      exec: (sql: string) => inTurn(() => database.exec(sql)),
      run: (sql: string, values: JSValue[]) =>
        inTurn(() => {
          const rows = database.all(sql, values.map(ofNode));
          return { rows, changes: Number(database.get('SELECT changes() AS count')?.count) };
        }),
    };
    async function inTurn<Result>(work: () => Result): Promise<Result> {
      while (file.writer && file.writer !== connection) await pause(1);
      if (endings !== endingsBefore) return new Promise(() => {});
      try {
        return work();
      } finally {
        file.writer = database.inTransaction ? connection : null;
      }
    }
    return connection;
  }

  return {
    open,
    /** The app has ended: what it was writing is taken back, and its connections are dead. */
    end() {
      endings += 1;
      for (const file of files.values()) {
        if (file.database.inTransaction) file.database.exec('ROLLBACK');
        file.writer = null;
      }
    },
  };
}

/** SQLite knows only the byte arrays of its own side. */
const ofNode = (value: JSValue) => (ArrayBuffer.isView(value) ? Uint8Array.from(value) : value);
