import type { phoneDatabases } from './phoneDatabases';

/** What stays on the phone when the app ends. */
export const makePhoneStorage = (databases: ReturnType<typeof phoneDatabases>) => ({
  databases,
  /** The encrypted entries. One without a value can't be decrypted any more. */
  secrets: new Map<string, string | null>(),
  /** The notifications that wait, by their id, and how often the app has asked for them. */
  reminders: { waiting: new Map<string, object>(), timesRead: 0 },
  /** The link with which the app's task began, and the one that the phone brought last. */
  links: { first: null as string | null, latest: null as string | null },
});

export type PhoneStorage = ReturnType<typeof makePhoneStorage>;
