import { create } from 'zustand';
import { makeOrderedWork } from '@/platform/orderedWork';
import { secureStore } from '@/platform/secureStore';

export type ThemePreference = 'light' | 'dark' | 'system';
export type AppLanguage = 'en' | 'fil';
export type DevicePreferences = { theme: ThemePreference; language: AppLanguage };

type DevicePreferencesState = DevicePreferences & {
  /** True once the stored choices have been read, or found missing or unreadable. */
  hydrated: boolean;
  /** The number of changes made since the app started. */
  revision: number;
  /** Reads the stored choices once. Never fails. */
  hydrate: () => Promise<void>;
  /** Takes effect at once; rejects when the phone could not store the change. */
  update: (patch: Partial<DevicePreferences>) => Promise<void>;
};

const STORAGE_KEY = 'elom.device-preferences.v1';
const DEFAULTS: DevicePreferences = { theme: 'light', language: 'en' };

let lastSaved = DEFAULTS;
const inTurn = makeOrderedWork();

/** The choices that belong to the phone, not to an account: they outlive every sign-out. */
export const useDevicePreferences = create<DevicePreferencesState>((set, get) => ({
  ...DEFAULTS,
  hydrated: false,
  revision: 0,

  async hydrate() {
    if (get().hydrated) return;
    const stored = await readStored();
    if (get().hydrated) return;
    if (get().revision > 0) {
      // The teacher has chosen meanwhile, and the newer choice stays.
      set({ hydrated: true });
      return;
    }
    lastSaved = stored;
    set({ ...stored, hydrated: true });
  },

  async update(patch) {
    const { theme, language, revision: previous } = get();
    const next: DevicePreferences = { theme, language, ...patch };
    const revision = previous + 1;
    set({ ...next, revision });

    try {
      await inTurn(() => secureStore.set(STORAGE_KEY, JSON.stringify(next)));
      lastSaved = next;
    } catch (error) {
      if (get().revision === revision) set(lastSaved);
      throw error;
    }
  },
}));

async function readStored(): Promise<DevicePreferences> {
  try {
    const stored: unknown = JSON.parse((await secureStore.get(STORAGE_KEY)) ?? '{}');
    if (typeof stored !== 'object' || stored === null) return DEFAULTS;
    const { theme, language } = stored as Record<string, unknown>;
    return {
      theme: theme === 'dark' || theme === 'system' ? theme : 'light',
      language: language === 'fil' ? 'fil' : 'en',
    };
  } catch {
    // An unreadable record must not keep the app from starting: the defaults stand in for it.
    return DEFAULTS;
  }
}
