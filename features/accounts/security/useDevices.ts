import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { type DeviceSessions, listMySessions } from '../service/deviceSessions';

/** Where the account is signed in, read each time the screen comes to the front. */
export function useDevices() {
  const [result, setResult] = useState<DeviceSessions | null>(null);
  const [refreshing, setRefreshing] = useState(false);
  const reads = useRef(0);

  async function read() {
    reads.current += 1;
    const own = reads.current;
    const answer = await listMySessions();
    // An earlier answer may still name a device that has been signed out since.
    if (own === reads.current) setResult(answer);
  }

  const isFocused = useIsScreenFocused();
  const readNow = useEffectEvent(read);
  useEffect(() => {
    if (isFocused) void readNow();
  }, [isFocused]);

  return {
    result,
    read,
    refreshing,
    async refresh() {
      setRefreshing(true);
      await read();
      setRefreshing(false);
    },
  };
}
