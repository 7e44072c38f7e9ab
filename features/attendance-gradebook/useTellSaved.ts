import { useConnectivityStore, useIsOffline } from '@/backend/connectivity/connectivityStore';
import { useToast } from '@/shell/toasts/toastStore';

/** For a change that this phone has just stored: counts it among those to send, and tells of it. */
export function useTellSaved() {
  const toast = useToast();
  const isOffline = useIsOffline();
  return (online: string, offline: string) => {
    void useConnectivityStore.getState().refreshPending();
    if (isOffline) toast(offline, 'offline');
    else toast(online);
  };
}
