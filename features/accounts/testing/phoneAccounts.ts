import type { AccountRecord, AccountRegistry } from '@/backend/accounts/registry';
import { secureStore } from '@/platform/secureStore';

/** Andrea left three changes on the phone, Jose none, and somebody unknown an unknown number. */
export const ANDREA = account('andrea', 'Andrea Reyes', { sealed: true, unsent: 3, lastUsedAt: 9 });
export const JOSE = account('jose', 'Jose Ramos', { lastUsedAt: 5 });
export const UNKNOWN: AccountRecord = {
  ...account('unknown-owner', '', { sealed: true, unsent: null }),
  profile: null,
};

function account(id: string, name: string, state: Partial<AccountRecord>): AccountRecord {
  const profile = {
    email: `${id}@example.com`,
    name,
    greeting: name && `Teacher ${name.split(' ')[1]}`,
    avatarUri: null,
  };
  return {
    id,
    db: null,
    profile,
    sealed: false,
    unsent: 0,
    loginEnded: false,
    lastUsedAt: 1,
    ...state,
  };
}

/** What the phone remembers of earlier sign-ins. */
export async function rememberAccounts(...accounts: AccountRecord[]): Promise<void> {
  const registry: AccountRegistry = {
    version: 1,
    legacy: null,
    active: null,
    prefsOwner: null,
    accounts,
  };
  await secureStore.set('elom.accounts_v1', JSON.stringify(registry));
}
