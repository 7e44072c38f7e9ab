import type { SQLiteDatabase } from 'expo-sqlite';
import { keepStatements } from './keepStatements';

test('a statement stays prepared until it fails or a hundred others were used after it', async () => {
  const calls: string[] = [];
  const database = {
    getAllAsync: async (sql: string) => [sql],
    prepareAsync: async (sql: string) => {
      calls.push(`prepare ${sql}`);
      return {
        executeAsync: async ([given]: unknown[]) => {
          if (given === 'bad') throw new Error('No.');
          return { getAllAsync: async () => [given], changes: given };
        },
        finalizeAsync: async () => void calls.push(`let go of ${sql}`),
      };
    },
  } as unknown as SQLiteDatabase;
  const { all, run } = keepStatements(database);

  expect([await all('SELECT ?', [1]), await all('SELECT ?', [2])]).toEqual([[1], [2]]);
  await expect(all('SELECT ?', ['bad'])).rejects.toThrow('No.');
  expect(await all('PRAGMA user_version', [])).toEqual(['PRAGMA user_version']);
  await all('SELECT ?', [3]);
  expect(calls).toEqual(['prepare SELECT ?', 'let go of SELECT ?', 'prepare SELECT ?']);

  for (let count = 0; count < 100; count += 1) await all(`SELECT ${count}`, []);
  expect([await run('DELETE ?', [4]), await run('DELETE ?', [5])]).toEqual([4, 5]);
  expect(calls.filter((call) => call.endsWith(' DELETE ?'))).toEqual(['prepare DELETE ?']);
  expect(calls.filter((call) => call.startsWith('let go of SELECT ?'))).toEqual(
    Array(2).fill('let go of SELECT ?'),
  );
});
