import type { NetworkReading } from '@/platform/network';

/** Whether the server can be tried; null while the phone has not found out yet. */
export function isAvailable({ connected, internetReachable }: NetworkReading): boolean | null {
  return internetReachable === false ? false : connected;
}
