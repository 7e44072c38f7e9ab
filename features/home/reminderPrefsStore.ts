import { create } from 'zustand';
import { secureStore } from '@/platform/secureStore';

/** The lead times on offer. */
export const REMINDER_MINUTES = [5, 10, 15, 30] as const;
export const REMINDER_LEAD_MINUTES = 10;

type ReminderPrefs = { enabled: boolean; leadMinutes: number };

type ReminderPrefsState = ReminderPrefs & {
  error: string | null;
  /** Both take effect at once; the write follows. */
  setEnabled: (enabled: boolean) => void;
  setLeadMinutes: (leadMinutes: number) => void;
  hydrate: () => Promise<void>;
  clear: () => Promise<void>;
};

const STORAGE_KEY = 'elom.reminders';
const DEFAULTS: ReminderPrefs = { enabled: true, leadMinutes: REMINDER_LEAD_MINUTES };
const SAVE_FAILED = 'Could not save reminder preferences. Please try again.';

let lastSaved = DEFAULTS;
let lastWrite: Promise<void> = Promise.resolve();
let changes = 0;

function parsePrefs(text: string | null): ReminderPrefs {
  if (text === null) return DEFAULTS;
  if (text === 'off') return { ...DEFAULTS, enabled: false };
  const stored: { enabled?: unknown; leadMinutes?: unknown } = JSON.parse(text);
  return {
    enabled: stored.enabled !== false,
    leadMinutes:
      REMINDER_MINUTES.find((minutes) => minutes === stored.leadMinutes) ?? REMINDER_LEAD_MINUTES,
  };
}

/** Whether and how long before a class the phone reminds the teacher. */
export const useReminderPrefsStore = create<ReminderPrefsState>((set, get) => {
  function change(patch: Partial<ReminderPrefs>) {
    const { enabled, leadMinutes } = { ...get(), ...patch };
    const next = { enabled, leadMinutes };
    changes += 1;
    const number = changes;
    set({ ...next, error: null });
    lastWrite = lastWrite
      .then(() => secureStore.set(STORAGE_KEY, JSON.stringify(next)))
      .then(
        () => {
          lastSaved = next;
        },
        () => {
          if (changes === number) set({ ...lastSaved, error: SAVE_FAILED });
        },
      );
  }

  return {
    ...DEFAULTS,
    error: null,
    setEnabled: (enabled) => change({ enabled }),
    setLeadMinutes: (leadMinutes) => change({ leadMinutes }),

    async hydrate() {
      const changesBefore = changes;
      try {
        const stored = parsePrefs(await secureStore.get(STORAGE_KEY));
        if (changes !== changesBefore) return;
        lastSaved = stored;
        set({ ...stored, error: null });
      } catch {
        // Unreadable preferences leave the choices as they stand.
      }
    },

    async clear() {
      changes += 1;
      await lastWrite;
      lastSaved = DEFAULTS;
      set({ ...DEFAULTS, error: null });
      // Preferences that can't be deleted are overwritten by the next choice.
      await secureStore.delete(STORAGE_KEY).catch(() => undefined);
    },
  };
});
