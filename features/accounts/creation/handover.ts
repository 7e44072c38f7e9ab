import type { SignUpRecord } from '@/domain/people/signUp';

export type ChosenPhoto = { uri: string; mimeType: string };

/** What the sign-up collected about the new account, its password included. */
export type NewAccount = Omit<SignUpRecord, 'email' | 'usesOAuth' | 'confirmPassword'> & {
  photo: ChosenPhoto | null;
};

let waiting: NewAccount | null = null;

/**
 * From the sign-up to the screen that creates the account. An address would keep the password in the
 * history, and a link could set one.
 */
export const handover = {
  leave(account: NewAccount) {
    waiting = account;
  },
  see: () => waiting,
  forget() {
    waiting = null;
  },
};
