import { notifications } from '@/platform/notifications';
import { makeOrderedWork } from '@/platform/orderedWork';

export const REMINDER_KIND = 'class-reminder';

/** Rebuilding and cancelling take turns, in the order in which they were asked for. */
export const inReminderQueue = makeOrderedWork();

export async function removeScheduledReminders(): Promise<void> {
  const scheduled = await notifications.scheduled();
  await Promise.all(
    scheduled
      .filter(({ data }) => data.kind === REMINDER_KIND)
      .map(({ id }) => notifications.cancel(id)),
  );
}

/** Takes every class reminder off the phone's schedule. Rejects when the phone refuses. */
export const cancelClassReminders = () => inReminderQueue(removeScheduledReminders);
