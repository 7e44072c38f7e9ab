import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

export type NetworkReading = {
  /** This and the next are null while the phone has not found out yet. */
  connected: boolean | null;
  internetReachable: boolean | null;
  /** "wifi", "ethernet", "cellular", "none", "unknown" and the like. */
  type: string;
};

function toReading(state: NetworkState): NetworkReading {
  return {
    connected: state.isConnected ?? null,
    internetReachable: state.isInternetReachable ?? null,
    type: (state.type ?? 'unknown').toLowerCase(),
  };
}

export async function readNetwork(): Promise<NetworkReading> {
  return toReading(await getNetworkStateAsync());
}

/** Tells the present state once, and every change of it. */
export function subscribeToNetwork(listener: (reading: NetworkReading) => void): () => void {
  let isHeard = false;
  let hasEnded = false;
  const tell = (reading: NetworkReading) => {
    isHeard = true;
    if (!hasEnded) listener(reading);
  };
  const subscription = addNetworkStateListener((state) => tell(toReading(state)));
  // The phone itself reports changes only. A change that came first is newer than this reading.
  readNetwork().then(
    (reading) => {
      if (!isHeard) tell(reading);
    },
    () => undefined,
  );
  return () => {
    hasEnded = true;
    subscription.remove();
  };
}
