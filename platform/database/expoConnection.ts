import type { SQLiteDatabase } from 'expo-sqlite';
import type { Connection } from './driver.types';
import type { SqlValue } from './types';

export const fileName = (name: string) => `${name || 'records'}.db`;

export function connect(database: SQLiteDatabase): Connection {
  // The phone runs each call on a thread of its own: one at a time, or counts of changes mix up.
  let last: Promise<unknown> = Promise.resolve();
  function next<Result>(work: () => Promise<Result>): Promise<Result> {
    const turn = last.then(work);
    last = turn.catch(() => null);
    return turn;
  }
  return {
    all: <Row>(sql: string, parameters: readonly SqlValue[] = []) =>
      next(() => database.getAllAsync<Row>(sql, [...parameters])),
    run: (sql, parameters = []) =>
      next(async () => (await database.runAsync(sql, [...parameters])).changes),
  };
}
