import type { SQLiteDatabase, SQLiteExecuteAsyncResult, SQLiteStatement } from 'expo-sqlite';
import type { SqlValue } from './types';

const MOST_KEPT = 100;

/** The statements to keep. Others, as settings, may do their work while they are being prepared. */
const KEPT = /^\s*(SELECT|WITH|INSERT|UPDATE|DELETE)\b/i;

export type Statements = {
  all: <Row>(sql: string, parameters: SqlValue[]) => Promise<Row[]>;
  /** Tells how many rows have changed. */
  run: (sql: string, parameters: SqlValue[]) => Promise<number>;
};

/** Each statement is prepared for one use. */
export const plainStatements = (
  database: Pick<SQLiteDatabase, 'getAllAsync' | 'runAsync'>,
): Statements => ({
  all: (sql, parameters) => database.getAllAsync(sql, parameters),
  run: async (sql, parameters) => (await database.runAsync(sql, parameters)).changes,
});

/**
 * Statements that stay prepared. The browser's SQLite answers from a worker: each read takes three
 * messages there and back in place of five, and each write one in place of three. One at a time.
 */
export function keepStatements(
  database: Pick<SQLiteDatabase, 'prepareAsync' | 'getAllAsync' | 'runAsync'>,
): Statements {
  const plain = plainStatements(database);
  /** The prepared statements by their SQL; the one that was used last stands last. */
  const kept = new Map<string, SQLiteStatement>();

  async function use<Row, Answer>(
    sql: string,
    parameters: SqlValue[],
    answerOf: (result: SQLiteExecuteAsyncResult<Row>) => Answer | Promise<Answer>,
  ): Promise<Answer> {
    const statement = kept.get(sql) ?? (await database.prepareAsync(sql));
    kept.delete(sql);
    let isWhole = false;
    try {
      const answer = await answerOf(await statement.executeAsync<Row>(parameters));
      isWhole = true;
      return answer;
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
  }

  return {
    all: <Row>(sql: string, parameters: SqlValue[]) =>
      KEPT.test(sql)
        ? use<Row, Row[]>(sql, parameters, (result) => result.getAllAsync())
        : plain.all<Row>(sql, parameters),
    run: (sql, parameters) =>
      KEPT.test(sql) ? use(sql, parameters, ({ changes }) => changes) : plain.run(sql, parameters),
  };
}
