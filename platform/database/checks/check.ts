import { createDatabase } from '../createDatabase';
import type { OpenStorage } from '../driver.types';
import { type PropertyKind, recordOf } from '../record';
import { boolean, number, table, text } from '../tableDefinition';

/**
 * A check of the record layer on a real SQLite. Checks know no test runner, so that Jest runs them
 * in Node and a page runs them in the browser.
 */
export type Check = { name: string; run: (openStorage: OpenStorage) => Promise<void> };

const inOneOrder = (_key: string, value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([a], [b]) => (a < b ? -1 : 1)))
    : value;

export function expectEqual(actual: unknown, expected: unknown, what = 'value'): void {
  const [found, wanted] = [actual, expected].map((value) => JSON.stringify(value, inOneOrder, 1));
  if (found !== wanted) throw new Error(`Wrong ${what}.\nFound: ${found}\nExpected: ${wanted}`);
}

export async function expectRejection(work: Promise<unknown>, message: RegExp): Promise<void> {
  const failure = await work.then(
    () => 'no failure',
    (error: unknown) => String(error),
  );
  if (!message.test(failure)) throw new Error(`Expected a failure like ${message}, got ${failure}`);
}

const upperCase: PropertyKind<string, true> = {
  read: (stored) => String(stored).toLowerCase(),
  write: (value) => value.toUpperCase(),
  isWritable: true,
};

const SHELVES = table('shelves', [text('room', { indexed: true }), boolean('is_open')]);
const BOOKS = table('books', [
  text('shelf_id', { indexed: true }),
  text('title'),
  text('note', { optional: true }),
  number('pages', { indexed: true }),
  number('price', { optional: true }),
]);

class Shelf extends recordOf(SHELVES, { room: upperCase }) {}

export class Book extends recordOf(BOOKS, {}) {
  get shelf() {
    return this.relation(Shelf, this.shelfId);
  }
}

let storages = 0;

/** A fresh database with shelves and books. */
export function openLibrary(openStorage: OpenStorage) {
  storages += 1;
  return createDatabase({
    name: `library-${storages}-${Date.now()}`,
    openStorage,
    schema: { version: 1, tables: [SHELVES, BOOKS] },
    migrations: [],
    newId: () => crypto.randomUUID(),
    models: [Shelf, Book] as const,
  });
}

export type Library = ReturnType<typeof openLibrary>;
