import type { InstallSignInCrypto } from './signInCrypto.types';

/** Browsers bring their own. */
export const installSignInCrypto: InstallSignInCrypto = () => {};
