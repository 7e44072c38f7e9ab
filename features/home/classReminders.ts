import { notifications } from '@/platform/notifications';

export const REMINDER_KIND = 'class-reminder';

let lastWork: Promise<unknown> = Promise.resolve();

/** Rebuilding and cancelling take turns, in the order in which they were asked for. */
export function inReminderQueue<Result>(work: () => Promise<Result>): Promise<Result> {
  const result = lastWork.then(work);
  lastWork = result.catch(() => undefined);
  return result;
}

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
