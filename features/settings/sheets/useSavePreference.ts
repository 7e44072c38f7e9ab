import { useState } from 'react';
import {
  type DevicePreferences,
  useDevicePreferences,
} from '@/localisation/devicePreferencesStore';
import { useToast } from '@/shell/toasts/toastStore';

const FAILED = 'Could not save this preference. Please try again.';

/**
 * Changes the theme or the language at once, and tells when the phone could not keep it. Toasts lie
 * beneath sheets: one that stays open shows `failure` too.
 */
export function useSavePreference() {
  const update = useDevicePreferences((state) => state.update);
  const toast = useToast();
  const [failure, setFailure] = useState<string | null>(null);
  return {
    failure,
    savePreference(change: Partial<DevicePreferences>) {
      setFailure(null);
      update(change).catch(() => {
        setFailure(FAILED);
        toast(FAILED, 'error');
      });
    },
  };
}
