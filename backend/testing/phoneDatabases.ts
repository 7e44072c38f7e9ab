import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Connection, Connections, OpenStorage } from '@/platform/database/driver.types';
import { nodeDriver } from '@/platform/database/nodeDriver';
import { SETTINGS } from '@/platform/database/settings';
import type { SqlValue } from '@/platform/database/types';

/** The databases of a phone, which outlive the app. */
export type PhoneDatabases = {
  /** The connections in use, by the name of their database. */
  opened: Map<string, Promise<Connections>>;
  open: OpenStorage;
  /** Ends every connection where it stands, as a phone does with the app. */
  cutOff: () => Promise<void>;
  /** Whether the text stands in one of the files. */
  contain: (text: string) => boolean;
  discard: () => void;
};

/** Databases in memory, where a single connection does all, as in the browser. */
function databasesInMemory(): PhoneDatabases {
  const opened: PhoneDatabases['opened'] = new Map();
  const driver = nodeDriver();
  return {
    opened,
    open: (name) => {
      const opening = opened.get(name) ?? driver(name);
      opened.set(name, opening);
      return opening;
    },
    async cutOff() {
      for (const opening of opened.values()) {
        const { writer } = await opening;
        // A closed connection takes back what it had begun, and what is temporary goes.
        await writer.run('ROLLBACK').catch(() => 0);
        const temporary = await writer.all<{ type: string; name: string }>(
          "SELECT type, name FROM temp.sqlite_master WHERE type IN ('trigger', 'table') ORDER BY type DESC",
        );
        for (const { type, name } of temporary) await writer.run(`DROP ${type} temp.${name}`);
      }
    },
    // There are no files.
    contain: () => false,
    discard: () => {},
  };
}

type NativeStatement = {
  all: (...parameters: SqlValue[]) => unknown[];
  run: (...parameters: SqlValue[]) => { changes: number };
};
type NativeDatabase = {
  exec: (sql: string) => void;
  prepare: (sql: string) => NativeStatement;
  close: () => void;
};
type NativeSqlite = { DatabaseSync: new (path: string) => NativeDatabase };

/** Node's own SQLite, which newer versions have. */
const nativeSqlite = process.getBuiltinModule?.('node:sqlite') as NativeSqlite | undefined;

const connect = (database: NativeDatabase): Connection => ({
  all: async <Row>(sql: string, parameters: readonly SqlValue[] = []) =>
    database.prepare(sql).all(...parameters) as Row[],
  run: async (sql, parameters = []) => database.prepare(sql).run(...parameters).changes,
  runAll: async (statements) => database.exec(statements.join(';')),
});

/** Databases in files, with a write-ahead log and a second connection that reads, as on phones. */
function databasesInFiles({ DatabaseSync }: NativeSqlite): PhoneDatabases {
  const opened: PhoneDatabases['opened'] = new Map();
  const newFolder = () => mkdtempSync(join(tmpdir(), 'phone-'));
  let folder = newFolder();
  let connections: NativeDatabase[] = [];
  const connectTo = (name: string) => {
    const database = new DatabaseSync(join(folder, `${name || 'records'}.db`));
    connections.push(database);
    return database;
  };
  const files = () => readdirSync(folder).map((name) => readFileSync(join(folder, name)));
  const discard = () => {
    for (const connection of connections) connection.close();
    connections = [];
    opened.clear();
    rmSync(folder, { recursive: true, force: true });
  };

  async function openFile(name: string): Promise<Connections> {
    const writer = connectTo(name);
    // A process that dies loses nothing that it gave to the system: no need to wait for the disk.
    writer.exec(['PRAGMA journal_mode = WAL', 'PRAGMA synchronous = OFF', ...SETTINGS].join(';'));
    return { writer: connect(writer), reader: connect(connectTo(name)) };
  }

  return {
    opened,
    open: (name) => {
      const opening = opened.get(name) ?? openFile(name);
      opened.set(name, opening);
      return opening;
    },
    async cutOff() {
      // Closed in good order, the files would be tidied up first. So the phone goes on with copies.
      const copies = newFolder();
      cpSync(folder, copies, { recursive: true, filter: (path) => !path.endsWith('-shm') });
      discard();
      folder = copies;
    },
    contain: (text) => files().some((content) => content.includes(text)),
    discard,
  };
}

/** As near to a phone's databases as this Node comes. */
export const phoneLikeDatabases = (): PhoneDatabases =>
  nativeSqlite ? databasesInFiles(nativeSqlite) : databasesInMemory();
