export type GoogleChoice =
  /** The identity token tells the backend whose account it is. Google may fail to give one. */
  | { status: 'chosen'; idToken: string | null }
  | { status: 'cancelled' }
  /** An account is being chosen already. */
  | { status: 'in-progress' }
  | { status: 'no-play-services' }
  /** Google doesn't know this build by its package and signing key. */
  | { status: 'unknown-build' };

export type GoogleAccounts = {
  /** Whether this build can ask for an account; never changes while the app runs. */
  isConfigured: boolean;
  /** Shows the phone's account picker. Fails for other reasons than those of `GoogleChoice`. */
  choose: () => Promise<GoogleChoice>;
  /** Has the next choice start with all accounts again. */
  signOut: () => Promise<void>;
};
