import { type AccountRecord, byLastUse, readRegistry, runExclusively } from './registry';
import type { SavedAccount } from './savedAccount';

/** An account as the list of accounts on this phone shows it. */
export type PhoneAccount = {
  key: string;
  account: SavedAccount | null;
  sealed: boolean;
  unsent: number | null;
};

/** The account that the landing screen greets. */
export type ReturningAccount = {
  account: SavedAccount | null;
  preservedWork: boolean;
  /** Its login was ended elsewhere. */
  loginEnded: boolean;
  /** There is something to choose from, so another account is found in the list. */
  chooser: boolean;
};

/** The accounts with something to show, the one used last first. */
async function readListedRecords(): Promise<AccountRecord[]> {
  const { accounts } = await runExclusively(readRegistry);
  return accounts.filter(({ profile, sealed }) => profile !== null || sealed).sort(byLastUse);
}

export async function listSavedAccounts(): Promise<PhoneAccount[]> {
  return (await readListedRecords()).map(({ id, profile, sealed, unsent }) => ({
    key: id,
    account: profile,
    sealed,
    unsent: sealed ? unsent : 0,
  }));
}

export async function readReturningAccount(): Promise<ReturningAccount | null> {
  const records = await readListedRecords();
  const anySealed = records.some(({ sealed }) => sealed);
  const chooser = records.length > 1 || anySealed;
  const latest = records.find(({ profile }) => profile !== null);
  if (latest) {
    const { profile, sealed, loginEnded } = latest;
    return { account: profile, preservedWork: sealed, loginEnded, chooser };
  }
  if (!anySealed) return null;
  const loginEnded = records.some((record) => record.loginEnded);
  return { account: null, preservedWork: true, loginEnded, chooser };
}

/** The account whose unsent work waits on this phone. */
export async function readPreservedAccount(): Promise<{ account: SavedAccount | null } | null> {
  const sealed = (await readListedRecords()).filter((record) => record.sealed);
  if (sealed.length === 0) return null;
  return { account: sealed.find(({ profile }) => profile !== null)?.profile ?? null };
}
