import { type Clock, systemClock } from './clock';
import type {
  NotificationContent,
  NotificationPermission,
  NotificationResponse,
  Notifications,
} from './notifications.types';

type TrayNotification = NotificationContent & { id: string; atMs: number };

/**
 * A notification service kept in memory: the whole of it in unit tests, and the part that browsers
 * lack in the browser build.
 */
export function makeNotificationTray(clock: Clock = systemClock) {
  const waiting = new Map<string, TrayNotification & { stop: () => void }>();
  const shown = new Map<string, TrayNotification>();
  const listeners = new Set<(response: NotificationResponse) => void>();
  let permission: NotificationPermission = 'granted';
  let last: NotificationResponse | null = null;
  let made = 0;

  const show = (notification: TrayNotification) => {
    waiting.delete(notification.id);
    shown.set(notification.id, notification);
  };

  const notifications: Notifications = {
    permission: async () => permission,
    requestPermission: async () => permission,
    createChannel: async () => {},
    presentInForeground: () => {},

    schedule: async (id, content, atMs) => {
      waiting.get(id)?.stop();
      const notification = { ...content, id, atMs };
      const stop = clock.after(atMs - clock.now(), () => show(notification));
      waiting.set(id, { ...notification, stop });
    },
    scheduled: async () => [...waiting.values()],
    cancel: async (id) => {
      waiting.get(id)?.stop();
      waiting.delete(id);
    },

    present: async (content) =>
      show({ ...content, id: `notification-${++made}`, atMs: clock.now() }),
    presented: async () => [...shown.values()],
    dismiss: async (id) => {
      shown.delete(id);
    },

    lastResponse: () => last,
    clearLastResponse: () => {
      last = null;
    },
    subscribeToResponses: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };

  return {
    notifications,
    /** The notifications that wait, the earliest first. */
    waiting: (): TrayNotification[] =>
      [...waiting.values()]
        .map(({ stop: _stop, ...notification }) => notification)
        .sort((a, b) => a.atMs - b.atMs),
    shown: () => [...shown.values()],
    answerPermission: (answer: NotificationPermission) => {
      permission = answer;
    },
    /** What happens when the teacher taps a notification. */
    tap: (response: NotificationResponse) => {
      last = response;
      for (const listener of listeners) listener(response);
    },
  };
}
