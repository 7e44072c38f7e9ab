import type { SQLiteDatabase, SQLiteStatement } from 'expo-sqlite';
import type { SqlValue } from './types';

const MOST_KEPT = 100;

/** Others, as settings, may do their work while they are being prepared. */
const QUERY = /^\s*(SELECT|WITH)\b/i;

/**
 * Reads with statements that stay prepared. The browser's SQLite answers from a worker: each read
 * takes three messages there and back, in place of five. One read at a time.
 */
export function keepStatements(
  database: Pick<SQLiteDatabase, 'prepareAsync' | 'getAllAsync'>,
): <Row>(sql: string, parameters: SqlValue[]) => Promise<Row[]> {
  /** The one that was used last stands last. */
  const kept = new Map<string, SQLiteStatement>();

  return async <Row>(sql: string, parameters: SqlValue[]) => {
    if (!QUERY.test(sql)) return database.getAllAsync<Row>(sql, parameters);
    const statement = kept.get(sql) ?? (await database.prepareAsync(sql));
    kept.delete(sql);
    let isWhole = false;
    try {
      const result = await statement.executeAsync<Row>(parameters);
      const rows = await result.getAllAsync();
      isWhole = true;
      return rows;
    } finally {
      // One that stopped half-way would hold its tables.
      if (isWhole) kept.set(sql, statement);
      else await statement.finalizeAsync();
      const [oldest] = kept;
      if (oldest && kept.size > MOST_KEPT) {
        kept.delete(oldest[0]);
        await oldest[1].finalizeAsync();
      }
    }
  };
}
