import { z } from 'zod';
import { parseJson } from '@/domain/parseJson';
import { systemClock } from '@/platform/clock';
import { makeOrderedWork } from '@/platform/orderedWork';
import { secureStore } from '@/platform/secureStore';
import { LEGACY_DATABASE } from '@/records/database';
import { isSameEmail, parseSavedAccount, type SavedAccount } from './savedAccount';

/** Owner of the unnamed database when it holds unsent work of nobody we know. */
export const UNKNOWN_OWNER = 'unknown-owner';

/** How many accounts stay known that are neither open nor hold unsent work. */
const MOST_IDLE_ACCOUNTS = 6;

export type AccountRecord = {
  /** The user id; "email:…" for a profile that came without one. */
  id: string;
  /** The name of its database; none while it has none. */
  db: string | null;
  profile: SavedAccount | null;
  /** Its database was kept with unsent work when its session ended. */
  sealed: boolean;
  /** How much unsent work; none when that isn't known. */
  unsent: number | null;
  /** Its login was ended elsewhere, and the teacher has not signed in since. */
  loginEnded: boolean;
  lastUsedAt: number;
};

export type AccountRegistry = {
  version: 1;
  /** Who owns the unnamed database. */
  legacy: string | null;
  /** Whose records are open. */
  active: string | null;
  /** Whose values the phone's preferences hold. */
  prefsOwner: string | null;
  accounts: AccountRecord[];
};

const REGISTRY_KEY = 'elom.accounts_v1';
const LEGACY_OWNER_KEY = 'elom.local_data_owner';
/** The entries of builds that kept one account on a phone. They are read once. */
const LEGACY_KEYS = {
  preserved: 'elom.preserved_after_sign_out',
  profile: 'elom.local_data_owner_profile',
  recent: 'elom.recent_account',
};

const textOrNone = z.string().nullable().catch(null);

/** Whatever else is missing or broken, an account that may hold unsent work stays known. */
const recordSchema = z.object({
  id: z.string().min(1),
  db: textOrNone,
  profile: z.unknown().optional().transform(parseSavedAccount),
  sealed: z.boolean().catch(false),
  unsent: z.number().nullable().catch(null),
  loginEnded: z.boolean().catch(false),
  lastUsedAt: z.number().catch(0),
});

const registrySchema = z.object({
  version: z.literal(1),
  legacy: textOrNone,
  active: textOrNone,
  prefsOwner: textOrNone,
  accounts: z
    .array(z.unknown())
    .transform((records) => records.flatMap((record) => recordSchema.safeParse(record).data ?? [])),
});

/** Whatever reads or changes the registry takes turns, from its reading to its end. */
export const runExclusively = makeOrderedWork();

/**
 * The accounts on this phone. A store that doesn't answer fails the operation. Where the phone has lost
 * the list, it begins anew, and `assignDatabase` finds the records of whoever signs in.
 */
export async function readRegistry(): Promise<AccountRegistry> {
  const stored = parseJson(await secureStore.get(REGISTRY_KEY));
  return registrySchema.safeParse(stored).data ?? buildRegistry();
}

/** Makes the registry from what the single-account builds left. */
async function buildRegistry(): Promise<AccountRegistry> {
  const owner = await secureStore.get(LEGACY_OWNER_KEY);
  const ownerProfile = parseSavedAccount(await secureStore.get(LEGACY_KEYS.profile));
  const wasPreserved = (await secureStore.get(LEGACY_KEYS.preserved)) === 'true';
  const recent = parseSavedAccount(await secureStore.get(LEGACY_KEYS.recent));

  const accounts: AccountRecord[] = [];
  if (owner) {
    accounts.push({
      id: owner,
      db: LEGACY_DATABASE,
      profile: ownerProfile,
      sealed: wasPreserved,
      unsent: null,
      loginEnded: false,
      lastUsedAt: systemClock.now(),
    });
  }
  if (recent && !(owner && ownerProfile && isSameEmail(ownerProfile.email, recent.email))) {
    accounts.push({
      id: `email:${recent.email}`,
      db: null,
      profile: recent,
      sealed: false,
      unsent: 0,
      loginEnded: false,
      lastUsedAt: 1,
    });
  }
  const registry: AccountRegistry = {
    version: 1,
    legacy: owner || null,
    active: null,
    prefsOwner: owner || null,
    accounts,
  };
  await writeRegistry(registry);
  for (const key of Object.values(LEGACY_KEYS)) await secureStore.delete(key);
  return registry;
}

export const byLastUse = (a: AccountRecord, b: AccountRecord) => b.lastUsedAt - a.lastUsedAt;

/** Stores the registry, without the accounts that were used longest ago and hold nothing. */
export async function writeRegistry(registry: AccountRegistry): Promise<void> {
  const idle = registry.accounts.filter(({ id, sealed }) => !sealed && id !== registry.active);
  const dropped = [...idle].sort(byLastUse).slice(MOST_IDLE_ACCOUNTS);
  registry.accounts = registry.accounts.filter((account) => !dropped.includes(account));
  await secureStore.set(REGISTRY_KEY, JSON.stringify(registry));
}

/** Changes the account's record, which is added when there is none. */
export function upsert(
  registry: AccountRegistry,
  id: string,
  changes: Partial<AccountRecord>,
): void {
  let record = registry.accounts.find((account) => account.id === id);
  if (!record) {
    record = {
      id,
      db: null,
      profile: null,
      sealed: false,
      unsent: null,
      loginEnded: false,
      lastUsedAt: systemClock.now(),
    };
    registry.accounts.push(record);
  }
  Object.assign(record, changes);
}

/** Stores who owns the unnamed database where earlier builds look for it. */
export const storeLegacyOwner = (userId: string) => secureStore.set(LEGACY_OWNER_KEY, userId);
export const forgetLegacyOwner = () => secureStore.delete(LEGACY_OWNER_KEY);
