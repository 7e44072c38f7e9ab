import { useIsOffline } from '@/backend/connectivity/connectivityStore';
import { useToast } from '@/shell/toasts/toastStore';

/** Tells of a change that this phone has just stored. */
export function useTellSaved() {
  const toast = useToast();
  const isOffline = useIsOffline();
  return (online: string, offline: string) => {
    if (isOffline) toast(offline, 'offline');
    else toast(online);
  };
}
