import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

export type NetworkReading = {
  connected: boolean;
  /** None while the phone has not found out yet. */
  internetReachable: boolean | null;
  /** "wifi", "ethernet", "cellular", "none", "unknown" and the like. */
  type: string;
};

function toReading(state: NetworkState): NetworkReading {
  return {
    connected: state.isConnected ?? true,
    internetReachable: state.isInternetReachable ?? null,
    type: (state.type ?? 'unknown').toLowerCase(),
  };
}

export async function readNetwork(): Promise<NetworkReading> {
  return toReading(await getNetworkStateAsync());
}

export function subscribeToNetwork(listener: (reading: NetworkReading) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(toReading(state)));
  return () => subscription.remove();
}
