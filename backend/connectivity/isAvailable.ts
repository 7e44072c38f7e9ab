import type { NetworkReading } from '@/platform/network';

/** Whether the server can be tried. A phone that hasn't found out yet counts as connected. */
export const isAvailable = ({ connected, internetReachable }: NetworkReading): boolean =>
  connected && internetReachable !== false;
