import * as Expo from 'expo-notifications';
import type {
  NotificationContent,
  NotificationEntry,
  NotificationPermission,
  Notifications,
} from './notifications.types';

function toPermission(response: Expo.NotificationPermissionsStatus): NotificationPermission {
  if (response.granted) return 'granted';
  return response.status === 'denied' && !response.canAskAgain ? 'denied' : 'undetermined';
}

const toEntry = ({ identifier, content }: Expo.NotificationRequest): NotificationEntry => ({
  id: identifier,
  data: content.data ?? {},
});

const toResponse = ({ notification }: Expo.NotificationResponse) => ({
  data: notification.request.content.data ?? {},
});

async function deliver(
  { title, body, data }: NotificationContent,
  trigger: Expo.NotificationTriggerInput,
  identifier?: string,
) {
  await Expo.scheduleNotificationAsync({ identifier, content: { title, body, data }, trigger });
}

export const notifications: Notifications = {
  permission: async () => toPermission(await Expo.getPermissionsAsync()),
  requestPermission: async () => toPermission(await Expo.requestPermissionsAsync()),
  createChannel: async ({ id, name, description }) => {
    const importance = Expo.AndroidImportance.HIGH;
    await Expo.setNotificationChannelAsync(id, { name, description, importance });
  },
  presentInForeground: () =>
    Expo.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: false,
      }),
    }),

  schedule: (id, content, atMs) => {
    const type = Expo.SchedulableTriggerInputTypes.DATE;
    return deliver(content, { type, date: atMs, channelId: content.channelId }, id);
  },
  scheduled: async () => (await Expo.getAllScheduledNotificationsAsync()).map(toEntry),
  cancel: Expo.cancelScheduledNotificationAsync,

  present: (content) => deliver(content, { channelId: content.channelId }),
  presented: async () =>
    (await Expo.getPresentedNotificationsAsync()).map(({ request }) => toEntry(request)),
  dismiss: Expo.dismissNotificationAsync,

  lastResponse: () => {
    const response = Expo.getLastNotificationResponse();
    return response && toResponse(response);
  },
  clearLastResponse: Expo.clearLastNotificationResponse,
  subscribeToResponses: (listener) => {
    const subscription = Expo.addNotificationResponseReceivedListener((response) =>
      listener(toResponse(response)),
    );
    return () => subscription.remove();
  },
};
