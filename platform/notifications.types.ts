export type NotificationChannel = { id: string; name: string; description: string };

export type NotificationContent = {
  channelId: string;
  title: string;
  body: string;
  data: Record<string, unknown>;
};

/** A notification that waits or is shown, with the data that it was made with. */
export type NotificationEntry = { id: string; data: Record<string, unknown> };

/** What the teacher tapped. */
export type NotificationResponse = { data: Record<string, unknown> };

/** "denied": refused, and the phone will not ask again. */
export type NotificationPermission = 'granted' | 'undetermined' | 'denied';

export type Notifications = {
  permission: () => Promise<NotificationPermission>;
  requestPermission: () => Promise<NotificationPermission>;
  /** Makes the channel or updates its texts. Its notifications pop up with sound. */
  createChannel: (channel: NotificationChannel) => Promise<void>;
  /** Shows notifications also while the app is in front: banner, list and sound, no badge. */
  presentInForeground: () => void;

  /** Takes the place of one that waits under the same id. */
  schedule: (id: string, content: NotificationContent, atMs: number) => Promise<void>;
  scheduled: () => Promise<NotificationEntry[]>;
  cancel: (id: string) => Promise<void>;

  present: (content: NotificationContent) => Promise<void>;
  presented: () => Promise<NotificationEntry[]>;
  dismiss: (id: string) => Promise<void>;

  /** The latest tap, also the one that started the app, until it is cleared. */
  lastResponse: () => NotificationResponse | null;
  clearLastResponse: () => void;
  subscribeToResponses: (listener: (response: NotificationResponse) => void) => () => void;
};
