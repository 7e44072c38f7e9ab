/** Call it before the sign-in client is made: without real randomness it falls back to a weak one. */
export type InstallSignInCrypto = () => void;
