import { systemClock } from '@/platform/clock';
import {
  currentDatabaseName,
  databaseNamed,
  LEGACY_DATABASE,
  openDatabase,
} from '@/records/database';
import { openKeptDrafts } from '@/records/drafts/keptDrafts';
import { clearQueryCache } from '@/records/queries/queryCache';
import { useToastStore } from '@/shell/toasts/toastStore';
import { useConnectivityStore } from '../connectivity/connectivityStore';
import { accountServices } from './accountServices';
import { assignDatabase } from './assignDatabase';
import { clearUserPreferences } from './clearUserPreferences';
import { emptyOpenDatabase, quiesce, unsyncedWork } from './openAccount';
import {
  type AccountRegistry,
  forgetLegacyOwner,
  readRegistry,
  runExclusively,
  upsert,
  writeRegistry,
} from './registry';
import { isSameEmail, type SavedAccount } from './savedAccount';

let isEraseArmed = false;

/** Has the next sign-out erase the account's records, unsent work included. */
export function armSignOutErase(): void {
  isEraseArmed = true;
}

export function disarmSignOutErase(): void {
  isEraseArmed = false;
}

/** Takes reminders and alerts off the phone. What it refuses goes with the next rebuild. */
async function removeNotifications(): Promise<void> {
  const { cancelClassReminders, dismissNoticeAlerts } = accountServices();
  await Promise.allSettled([cancelClassReminders(), dismissNoticeAlerts()]);
}

/** Empties the open account when nothing in it is unsent, else keeps it sealed. */
async function closeAccount(
  registry: AccountRegistry,
  id: string,
  unsent: number | null,
  nextOwnerId?: string,
): Promise<void> {
  if (unsent === 0) {
    await emptyOpenDatabase();
    await clearUserPreferences(nextOwnerId);
    registry.prefsOwner = null;
  } else {
    accountServices().dismissToasts();
    useConnectivityStore.getState().reset();
    await removeNotifications();
  }
  upsert(registry, id, { sealed: unsent !== 0, unsent, lastUsedAt: systemClock.now() });
  registry.active = null;
}

/**
 * Opens the records of the account that signed in, after closing those of another. `hydrate` loads
 * what the screens need before they may read.
 */
export function prepareLocalUserData(userId: string, hydrate?: () => Promise<void>): Promise<void> {
  return runExclusively(async () => {
    const registry = await readRegistry();
    const databaseOf = (id: string) => registry.accounts.find((record) => record.id === id)?.db;

    if (registry.active !== null && registry.active !== userId) {
      await quiesce();
      openDatabase(databaseOf(registry.active) ?? currentDatabaseName());
      await closeAccount(registry, registry.active, await unsyncedWork(), userId);
    }
    const db = databaseOf(userId) ?? (await assignDatabase(registry, userId));
    if (db !== currentDatabaseName()) {
      await quiesce();
      openDatabase(db);
    }
    if (registry.prefsOwner !== userId) {
      await clearUserPreferences(userId);
      registry.prefsOwner = userId;
    }
    upsert(registry, userId, {
      db,
      sealed: false,
      unsent: null,
      loginEnded: false,
      lastUsedAt: systemClock.now(),
    });
    registry.active = userId;
    await writeRegistry(registry);
    await openKeptDrafts();
    await hydrate?.();
  });
}

/** Closes the open account at the end of its session. */
export function releaseLocalUserData(): Promise<void> {
  return runExclusively(async () => {
    // First of all: left standing, the flag would erase the next account's unsent work.
    const erase = isEraseArmed;
    isEraseArmed = false;
    try {
      await closeActiveAccount(erase);
    } catch (error) {
      // The teacher was promised that nothing stays on this phone.
      if (erase) useToastStore.getState().show(ERASE_FAILED, 'error');
      throw error;
    }
  });
}

const ERASE_FAILED =
  'Could not clear this account’s records from this phone. Sign in and sign out again.';

async function closeActiveAccount(erase: boolean): Promise<void> {
  await quiesce();
  const registry = await readRegistry();
  if (registry.active === null) return;
  const active = registry.accounts.find(({ id }) => id === registry.active);
  openDatabase(active?.db ?? currentDatabaseName());
  await accountServices().clearSearchHistory();
  // A session that ends by itself is most likely followed by one of the same teacher.
  if (erase) await closeAccount(registry, registry.active, 0);
  else await closeAccount(registry, registry.active, await unsyncedWork(), registry.active);
  await writeRegistry(registry);
}

/** Keeps why the account closes: the app may end before it has done so. */
export function noteEndedLogin(userId: string): Promise<void> {
  return runExclusively(async () => {
    const registry = await readRegistry();
    upsert(registry, userId, { loginEnded: true });
    await writeRegistry(registry);
  });
}

/** Keeps what the signed-out screens show of the open account. */
export function rememberLocalOwner(userId: string, profile: SavedAccount): Promise<void> {
  return runExclusively(async () => {
    const registry = await readRegistry();
    if (registry.active !== userId) return;
    upsert(registry, userId, { profile });
    registry.accounts = registry.accounts.filter(
      (record) =>
        !record.id.startsWith('email:') ||
        !record.profile ||
        !isSameEmail(record.profile.email, profile.email),
    );
    await writeRegistry(registry);
  });
}

/** Offers this account first on the signed-out screens. */
export function chooseSavedAccount(id: string): Promise<void> {
  return runExclusively(async () => {
    const registry = await readRegistry();
    if (registry.active !== null || !registry.accounts.some((record) => record.id === id)) return;
    upsert(registry, id, { lastUsedAt: systemClock.now() });
    await writeRegistry(registry);
  });
}

/** Takes an account off this phone, with its records. */
export function removeSavedAccount(id: string): Promise<void> {
  return runExclusively(async () => {
    const registry = await readRegistry();
    const record = registry.accounts.find((candidate) => candidate.id === id);
    if (!record) return;
    if (registry.active !== null) {
      throw new Error('Sign out before removing an account from this phone.');
    }
    if (record.db !== null) {
      await quiesce();
      await databaseNamed(record.db).erase();
      clearQueryCache();
      if (record.db === LEGACY_DATABASE) {
        registry.legacy = null;
        await forgetLegacyOwner();
      }
    }
    if (registry.prefsOwner === id) {
      await clearUserPreferences();
      registry.prefsOwner = null;
    }
    registry.accounts = registry.accounts.filter((candidate) => candidate !== record);
    await writeRegistry(registry);
  });
}
