import type { GoogleAccounts } from './googleAccounts.types';

/** Google accounts are chosen on the phone only. */
export const googleAccounts: GoogleAccounts = {
  isConfigured: false,
  choose: () => Promise.reject(new Error('Browsers have no account picker.')),
  signOut: async () => {},
};
