import { create } from 'zustand';
import { secureStore } from '@/platform/secureStore';

type SyncPreference = 'wifiOnly' | 'backgroundSync' | 'batterySaving';

/** Which preferences can be changed; the others are stored as off. */
export const PREF_AVAILABLE: Record<SyncPreference, boolean> = {
  wifiOnly: true,
  backgroundSync: false,
  batterySaving: false,
};

type SyncPrefsState = Record<SyncPreference, boolean> & {
  /** The last change could not be stored and was taken back. */
  saveError: boolean;
  /** Takes effect at once; the write follows. */
  toggle: (preference: SyncPreference) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const STORAGE_KEY = 'elom.syncprefs';
const DEFAULTS = { wifiOnly: false, backgroundSync: false, batterySaving: false, saveError: false };

let lastSaved = false;
let lastWrite: Promise<void> = Promise.resolve();
let changes = 0;

function storedWifiOnly(text: string | null): boolean {
  const stored: unknown = JSON.parse(text ?? 'null');
  return typeof stored === 'object' && stored !== null && 'wifiOnly' in stored
    ? stored.wifiOnly === true
    : false;
}

const serialise = (wifiOnly: boolean) =>
  JSON.stringify({ wifiOnly, backgroundSync: false, batterySaving: false });

/** When this phone may sync. */
export const useSyncPrefsStore = create<SyncPrefsState>((set, get) => ({
  ...DEFAULTS,

  toggle(preference) {
    if (!PREF_AVAILABLE[preference]) return;
    const wifiOnly = !get().wifiOnly;
    changes += 1;
    const change = changes;
    set({ wifiOnly, saveError: false });
    lastWrite = lastWrite
      .then(() => secureStore.set(STORAGE_KEY, serialise(wifiOnly)))
      .then(
        () => {
          lastSaved = wifiOnly;
        },
        () => {
          // A later change has its own write, and its own outcome.
          if (changes === change) set({ wifiOnly: lastSaved, saveError: true });
        },
      );
  },

  async hydrate() {
    const changesBefore = changes;
    try {
      const wifiOnly = storedWifiOnly(await secureStore.get(STORAGE_KEY));
      if (changes !== changesBefore) return;
      lastSaved = wifiOnly;
      set({ ...DEFAULTS, wifiOnly });
    } catch {
      // An unreadable preference leaves the choice as it stands.
    }
  },

  async clear() {
    changes += 1;
    lastSaved = false;
    set(DEFAULTS);
    await lastWrite;
    lastSaved = false;
    // A preference that can't be deleted is overwritten by the next choice.
    await secureStore.delete(STORAGE_KEY).catch(() => undefined);
  },
}));
