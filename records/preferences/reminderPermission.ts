import { notifications } from '@/platform/notifications';

export const REMINDER_CHANNEL = {
  id: 'class-reminders',
  name: 'Class reminders',
  description: 'Reminders before the classes you teach.',
};

/** Whether the phone shows class reminders, or can still be asked to. */
export const reminderPermission = () => notifications.permission();

/** Asks the teacher, as far as the phone still does, and tells whether reminders may be shown. */
export async function requestReminderPermission(): Promise<boolean> {
  // Android asks only on behalf of a channel. It is made again before reminders are scheduled.
  await notifications.createChannel(REMINDER_CHANNEL).catch(() => {});
  return (await notifications.requestPermission()) === 'granted';
}
