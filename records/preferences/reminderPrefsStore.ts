import { create } from 'zustand';
import { isObject } from '@/domain/parseJson';
import { makeRevertingSetting } from './revertingSetting';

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

const DEFAULTS: ReminderPrefs = { enabled: true, leadMinutes: REMINDER_LEAD_MINUTES };

function parsePrefs(text: string | null): ReminderPrefs | null {
  if (text === null) return DEFAULTS;
  if (text === 'off') return { ...DEFAULTS, enabled: false };
  const stored: unknown = JSON.parse(text);
  if (!isObject(stored)) return null;
  return {
    enabled: stored.enabled !== false,
    leadMinutes:
      REMINDER_MINUTES.find((minutes) => minutes === stored.leadMinutes) ?? REMINDER_LEAD_MINUTES,
  };
}

/** Whether and how long before a class the phone reminds the teacher. */
export const useReminderPrefsStore = create<ReminderPrefsState>((set, get) => {
  const setting = makeRevertingSetting<ReminderPrefs>({
    key: 'elom.reminders',
    defaults: DEFAULTS,
    failure: 'Could not save reminder preferences. Please try again.',
    publish: set,
  });
  const change = (choice: Partial<ReminderPrefs>) => {
    const { enabled, leadMinutes } = get();
    setting.change({ enabled, leadMinutes, ...choice });
  };
  return {
    ...DEFAULTS,
    error: null,
    setEnabled: (enabled) => change({ enabled }),
    setLeadMinutes: (leadMinutes) => change({ leadMinutes }),
    hydrate: () => setting.read(parsePrefs),
    clear: setting.clear,
  };
});
