import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useOneRefresh } from './useOneRefresh';

/** Pull to refresh of a list: reads it again at once, and once more after a sync. */
export function useLocalRefresh(reread: () => void) {
  const sync = useConnectivityStore((state) => state.sync);
  return useOneRefresh(() => {
    reread();
    return sync().finally(reread);
  });
}
