import {
  accountDatabaseName,
  database,
  databaseNamed,
  LEGACY_DATABASE,
  openDatabase,
} from '@/records/database';
import { ALL_TABLES } from '@/records/schema/tables';
import { emptyOpenDatabase, quiesce, unsyncedWork } from './openAccount';
import { type AccountRegistry, storeLegacyOwner, UNKNOWN_OWNER, upsert } from './registry';

/** Whether the account's own database holds anything, though nothing on the phone tells of it. */
async function hasOwnRecords(userId: string): Promise<boolean> {
  const own = databaseNamed(accountDatabaseName(userId));
  const found = await own.sql(
    ['_key_values', ...ALL_TABLES.map(({ name }) => name)]
      .map((table) => `SELECT 1 FROM (SELECT 1 FROM ${table} LIMIT 1)`)
      .join(' UNION ALL '),
  );
  return found.length > 0;
}

/** Whether the unnamed database holds nothing that belongs to somebody else. */
async function fitsUser(userId: string): Promise<boolean> {
  const classes = await database.collection('classes').fetch();
  if (classes.length > 0) return classes.every(({ teacherId }) => teacherId === userId);
  for (const { name } of ALL_TABLES) {
    if ((await database.collection(name).count()) > 0) return false;
  }
  return true;
}

/**
 * Chooses the database of an account that has none yet: the unnamed one when nobody else's records
 * are in it, else one of its own.
 */
export async function assignDatabase(registry: AccountRegistry, userId: string): Promise<string> {
  if (registry.legacy === userId) return LEGACY_DATABASE;
  if (registry.legacy !== null && registry.legacy !== UNKNOWN_OWNER) {
    return accountDatabaseName(userId);
  }
  // The phone's key store may have lost its keys, and with them the list of accounts.
  if (await hasOwnRecords(userId)) return accountDatabaseName(userId);
  await quiesce();
  openDatabase(LEGACY_DATABASE);
  if (!(await fitsUser(userId))) {
    if (registry.legacy === UNKNOWN_OWNER) return accountDatabaseName(userId);
    const unsent = await unsyncedWork();
    if (unsent !== 0) {
      registry.legacy = UNKNOWN_OWNER;
      upsert(registry, UNKNOWN_OWNER, {
        db: LEGACY_DATABASE,
        profile: null,
        sealed: true,
        unsent,
        lastUsedAt: 0,
      });
      return accountDatabaseName(userId);
    }
    await emptyOpenDatabase();
  }
  registry.accounts = registry.accounts.filter(({ id }) => id !== UNKNOWN_OWNER);
  registry.legacy = userId;
  await storeLegacyOwner(userId);
  return LEGACY_DATABASE;
}
