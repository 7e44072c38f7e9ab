import {
  type DevicePreferences,
  useDevicePreferences,
} from '@/localisation/devicePreferencesStore';
import { useToast } from '@/shell/toasts/toastStore';

/** Changes the theme or the language at once, and tells when the phone could not keep it. */
export function useSavePreference() {
  const update = useDevicePreferences((state) => state.update);
  const toast = useToast();
  return (change: Partial<DevicePreferences>) => {
    update(change).catch(() => toast('Could not save this preference. Please try again.'));
  };
}
