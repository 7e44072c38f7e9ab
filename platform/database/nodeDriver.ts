import { join } from 'node:path';
import { Database } from 'node-sqlite3-wasm';
import type { Connection, OpenStorage } from './driver.types';
import { SETTINGS } from './settings';
import type { SqlValue } from './types';

function connect(database: Database): Connection {
  return {
    all: async <Row>(sql: string, parameters: readonly SqlValue[] = []) =>
      database.all(sql, [...parameters]) as unknown as Row[],
    run: async (sql, parameters = []) => database.run(sql, [...parameters]).changes,
    runAll: async (statements) => database.exec(statements.join(';')),
  };
}

/** SQLite in Node, for tests and measurements: files in a folder, or in memory without one. */
export function nodeDriver(folder?: string): OpenStorage {
  return async (name) => {
    const database = new Database(folder ? join(folder, `${name || 'default'}.db`) : ':memory:');
    database.exec(SETTINGS.join(';'));
    return { writer: connect(database), reader: null };
  };
}
