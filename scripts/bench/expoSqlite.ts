import { once } from 'node:events';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

type Answer = { rows: unknown[]; changes: number };

/** The phone's SQLite in Node, with files in a folder: each connection works on a thread of its own. */
export const expoSqlite = (folder: string) => ({
  defaultDatabaseDirectory: folder,
  openDatabaseAsync: async (name: string) => {
    const thread = new Worker(join(__dirname, 'sqliteThread.mjs'), {
      workerData: join(folder, name),
      execArgv: [],
    });
    /** The app makes one call at a time on each connection. */
    async function call(sql: string, parameters?: unknown[]): Promise<Answer> {
      thread.postMessage({ sql, parameters });
      const [{ answer, error }] = await once(thread, 'message');
      if (error) throw error;
      return answer;
    }
    return {
      execAsync: (sql: string) => call(sql),
      runAsync: call,
      getAllAsync: async (sql: string, parameters: unknown[]) => (await call(sql, parameters)).rows,
      prepareAsync: async (sql: string) => ({
        executeAsync: async (parameters: unknown[]) => {
          const { rows, changes } = await call(sql, parameters);
          return { changes, getAllAsync: async () => rows };
        },
        finalizeAsync: async () => {},
      }),
    };
  },
});
