import { useRef, useState } from 'react';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';

/** Pull to refresh of a list: reads it again at once, and once more after a sync. */
export function useLocalRefresh(reread: () => void) {
  const sync = useConnectivityStore((state) => state.sync);
  const [refreshing, setRefreshing] = useState(false);
  const isRunning = useRef(false);

  async function refresh(): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setRefreshing(true);
    reread();
    await sync().finally(() => {
      reread();
      isRunning.current = false;
      setRefreshing(false);
    });
  }

  return { refreshing, refresh };
}
