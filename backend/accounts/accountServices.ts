/**
 * What closing an account sets off in the rooms above. They hand these functions in at start-up;
 * tests hand in their own.
 */
type AccountServices = {
  /** Takes every toast off the screen. */
  dismissToasts: () => void;
  /** Forgets in memory what was read and deleted in the inbox. */
  clearActivity: () => void;
  /** These two drop the writes that wait, so that none lands in another account's database. */
  stopActivityPersistence: () => Promise<void>;
  stopSearchHistoryPersistence: () => Promise<void>;
  /** Forgets the recent searches, also those stored in the open database. */
  clearSearchHistory: () => Promise<void>;
  cancelClassReminders: () => Promise<void>;
  clearReminderPrefs: () => Promise<void>;
  dismissNoticeAlerts: () => Promise<void>;
};

let provided: AccountServices | null = null;

export function provideAccountServices(services: AccountServices): void {
  provided = services;
}

export function accountServices(): AccountServices {
  if (!provided) throw new Error('The services that closing an account needs were not provided.');
  return provided;
}
