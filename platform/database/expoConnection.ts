import type { SQLiteDatabase } from 'expo-sqlite';
import type { Connection } from './driver.types';
import { keepStatements } from './keepStatements';
import type { SqlValue } from './types';

export const fileName = (name: string) => `${name || 'records'}.db`;

/** A part of a buffer travels with the whole buffer around it, unless it is copied out first. */
const alone = (value: SqlValue) =>
  value instanceof Uint8Array && value.byteLength < value.buffer.byteLength ? value.slice() : value;

/** So that screens can tell what SQLite says, which helps no teacher, from a refusal of our own. */
function nameFailure(error: unknown): never {
  if (error instanceof Error) error.name = 'StorageError';
  throw error;
}

export function connect(database: SQLiteDatabase): Connection {
  const statements = keepStatements(database);
  // The phone runs each call on a thread of its own: one at a time, or counts of changes mix up.
  let last: Promise<unknown> = Promise.resolve();
  function next<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = last.then(work).catch(nameFailure);
    last = turn.catch(() => null);
    return turn;
  }
  return {
    all: <Row>(sql: string, parameters: readonly SqlValue[] = []) =>
      next(() => statements.all<Row>(sql, parameters.map(alone))),
    run: (sql, parameters = []) => next(() => statements.run(sql, parameters.map(alone))),
    runAll: (statements) => next(() => database.execAsync(statements.join(';'))),
  };
}
