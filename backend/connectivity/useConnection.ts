/*
 * Tells a component the kind of connection and passes each network reading on to the connectivity
 * store, whose answer to whether the phone is offline then overrules that kind.
 */
import { useEffect, useState } from 'react';
import type { ConnectionKind } from '@/domain/sync/syncSummary';
import { type NetworkReading, subscribeToNetwork } from '@/platform/network';
import { useConnectivityStore, useIsOffline } from './connectivityStore';
import { isAvailable } from './isAvailable';

export const CONNECTION_LABEL: Record<ConnectionKind, string> = {
  wifi: 'Wi-Fi',
  cellular: 'Mobile data',
  offline: "You're offline",
  unknown: 'Unknown',
};

export const CONNECTION_ICON = {
  wifi: 'online',
  cellular: 'cellular',
  offline: 'offline',
  unknown: 'online',
} as const satisfies Record<ConnectionKind, string>;

function kindOf({ connected, type }: NetworkReading): ConnectionKind {
  if (connected === false) return 'offline';
  // A cable is shown as Wi-Fi, and a type not named in this function counts as mobile data.
  if (type === 'wifi' || type === 'ethernet') return 'wifi';
  return type === 'unknown' || type === 'none' ? 'unknown' : 'cellular';
}

/** The kind of connection that the phone has, as the teacher would say it. */
export function useConnection(): ConnectionKind {
  const [kind, setKind] = useState<ConnectionKind>('unknown');
  const isOffline = useIsOffline();
  useEffect(
    () =>
      subscribeToNetwork((reading) => {
        useConnectivityStore.getState().setNetworkAvailable(isAvailable(reading));
        setKind(kindOf(reading));
      }),
    [],
  );
  // Wi-Fi without internet gives the kind wifi but an availability of false, so the answer is
  // offline.
  return isOffline ? 'offline' : kind;
}
