/*
 * Gives the sign-in code random values and digests from expo-crypto through the global `crypto`.
 * One that already exists is kept as it is.
 */
import { type CryptoDigestAlgorithm, digest, getRandomValues } from 'expo-crypto';
import type { InstallSignInCrypto } from './signInCrypto.types';

const subtle = {
  digest: (algorithm: string, data: BufferSource) =>
    digest(algorithm as CryptoDigestAlgorithm, data),
};

export const installSignInCrypto: InstallSignInCrypto = () => {
  globalThis.crypto ??= { getRandomValues, subtle } as unknown as Crypto;
};
