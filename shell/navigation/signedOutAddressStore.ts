import { create } from 'zustand';

type SignedOutAddress = '/sign-in' | '/creating' | '/sign-up?resume=1';

/**
 * Where the signed-out area opens. The router knows that area only once the teacher has left the
 * signed-in one, so whoever sends them there leaves the address here.
 */
export const useSignedOutAddressStore = create<{ address: SignedOutAddress | null }>(() => ({
  address: null,
}));

export const openWhenSignedOut = (address: SignedOutAddress) =>
  useSignedOutAddressStore.setState({ address });
