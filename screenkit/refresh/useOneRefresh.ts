import { useRef, useState } from 'react';

/** A refresh that the teacher asks for, one at a time. */
export function useOneRefresh(read: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const isRunning = useRef(false);
  async function refresh(): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setRefreshing(true);
    await read().finally(() => {
      isRunning.current = false;
      setRefreshing(false);
    });
  }
  return { refreshing, refresh };
}
