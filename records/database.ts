import { createDatabase } from '@/platform/database/createDatabase';
import { openStorage } from '@/platform/database/driver';
import type { Database, RecordSource, WriteBlock } from '@/platform/database/types';
import { randomUuid } from '@/platform/uuid';
import { ALL_MODELS, type AllModels } from './models';
import { LOCAL_SCHEMA } from './schema/localSchema';
import { LOCAL_MIGRATIONS } from './schema/migrations';

export type LocalDatabase = Database<AllModels>;
export type LocalBlock = WriteBlock<AllModels>;
/** What an operation that runs inside and outside of write blocks takes as its last argument. */
export type LocalRecords = RecordSource<AllModels>;

/** The unnamed database of the builds that kept a single account. */
export const LEGACY_DATABASE = '';

const databases = new Map<string, LocalDatabase>();
let currentName = LEGACY_DATABASE;

/** The database of that name. It is made at its first use and stays for the life of the process. */
export function databaseNamed(name: string): LocalDatabase {
  const known = databases.get(name);
  if (known) return known;
  const database = createDatabase({
    name,
    openStorage,
    schema: LOCAL_SCHEMA,
    migrations: LOCAL_MIGRATIONS,
    models: ALL_MODELS,
    newId: randomUuid,
  });
  databases.set(name, database);
  return database;
}

export const currentDatabaseName = () => currentName;

/** Points `database` at another name. Nothing is opened or closed, and work under way goes on. */
export function openDatabase(name: string): void {
  currentName = name;
}

export const accountDatabaseName = (userId: string) =>
  `elom_${userId.replace(/[^0-9a-zA-Z]/g, '')}`;

const current = () => databaseNamed(currentName);

/**
 * The database of the open account. Every use is resolved at that moment; what is taken from it (a
 * collection, a subscription, an operation) stays with the database that was open then.
 */
export const database: LocalDatabase = new Proxy({} as LocalDatabase, {
  get: (_target, member) => Reflect.get(current(), member),
  set: (_target, member, value) => Reflect.set(current(), member, value),
  has: (_target, member) => Reflect.has(current(), member),
  getPrototypeOf: () => Reflect.getPrototypeOf(current()),
});
