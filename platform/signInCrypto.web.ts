import type { InstallSignInCrypto } from './signInCrypto.types';

/** Browsers bring their own randomness. */
export const installSignInCrypto: InstallSignInCrypto = () => {};
