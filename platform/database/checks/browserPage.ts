import type { OpenStorage } from '../driver.types';
import { databaseChecks } from './allChecks';

declare const elomTest: { openStorage: OpenStorage };

/** The browser has room for few files, so all checks share one, emptied each time it is opened. */
const openEmptyStorage: OpenStorage = async () => {
  const connections = await elomTest.openStorage('checks');
  const { writer } = connections;
  const tables = await writer.all<{ name: string }>(
    "SELECT name FROM sqlite_schema WHERE type = 'table'",
  );
  for (const { name } of tables) await writer.run(`DROP TABLE ${name}`);
  await writer.run('PRAGMA user_version = 0');
  return connections;
};

/** Runs every check in this page and tells what went wrong in each that failed. */
export async function runDatabaseChecks(): Promise<string[]> {
  const failures: string[] = [];
  for (const { name, run } of databaseChecks) {
    await run(openEmptyStorage).catch((error: unknown) => failures.push(`${name}: ${error}`));
  }
  return failures;
}
