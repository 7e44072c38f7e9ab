import { create } from 'zustand';
import { isObject } from '@/domain/parseJson';
import { makeRevertingSetting } from '@/records/preferences/revertingSetting';

type SyncPreferences = { wifiOnly: boolean; backgroundSync: boolean; batterySaving: boolean };

/** Which preferences can be changed; the others are stored as off. */
export const PREF_AVAILABLE: SyncPreferences = {
  wifiOnly: true,
  backgroundSync: false,
  batterySaving: false,
};

type SyncPrefsState = SyncPreferences & {
  /** The last change could not be stored and was taken back. */
  saveError: boolean;
  /** Takes effect at once; the write follows. */
  toggle: (preference: keyof SyncPreferences) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const DEFAULTS: SyncPreferences = { wifiOnly: false, backgroundSync: false, batterySaving: false };

/** When this phone may sync. */
export const useSyncPrefsStore = create<SyncPrefsState>((set, get) => {
  const setting = makeRevertingSetting<SyncPreferences>({
    key: 'elom.syncprefs',
    defaults: DEFAULTS,
    failure: 'This preference could not be saved. Try again.',
    publish: ({ wifiOnly, error = null }) => set({ wifiOnly, saveError: error !== null }),
  });
  return {
    ...DEFAULTS,
    saveError: false,
    toggle(preference) {
      if (PREF_AVAILABLE[preference]) setting.change({ ...DEFAULTS, wifiOnly: !get().wifiOnly });
    },
    hydrate: () =>
      setting.read((text) => {
        const stored: unknown = JSON.parse(text ?? 'null');
        return { ...DEFAULTS, wifiOnly: isObject(stored) && stored.wifiOnly === true };
      }),
    clear: setting.clear,
  };
});
