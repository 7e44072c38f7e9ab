import type { SQLiteDatabase, SQLiteExecuteAsyncResult, SQLiteStatement } from 'expo-sqlite';
import type { SqlValue } from './types';

const MOST_KEPT = 100;

/** The statements to keep. Others, as settings, may do their work while they are being prepared. */
const KEPT = /^\s*(SELECT|WITH|INSERT|UPDATE|DELETE)\b/i;

/**
 * Statements that stay prepared. Each call goes to another thread and back, on the phone as to the
 * browser's worker: a read takes three in place of five, and a write one in place of three. One at a
 * time. They last as long as the database, which the app keeps open; closing it would end them.
 */
export function keepStatements(
  database: Pick<SQLiteDatabase, 'prepareAsync' | 'getAllAsync' | 'runAsync'>,
) {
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
        : database.getAllAsync<Row>(sql, parameters),
    /** Tells how many rows have changed. */
    run: async (sql: string, parameters: SqlValue[]) =>
      KEPT.test(sql)
        ? use(sql, parameters, ({ changes }) => changes)
        : (await database.runAsync(sql, parameters)).changes,
  };
}
