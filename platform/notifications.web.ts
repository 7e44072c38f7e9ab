import type { Notifications } from './notifications.types';
import { makeNotificationTray } from './notificationTray';
import { openTestDoor } from './testDoor';

const tray = makeNotificationTray();
openTestDoor('notificationTray', tray);

/** Browsers can't schedule notifications: they are kept in memory, where browser tests see them. */
export const notifications: Notifications = tray.notifications;
