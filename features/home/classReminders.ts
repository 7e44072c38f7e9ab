import type { Href } from 'expo-router';
import { dateKey } from '@/domain/schedule/dateKeys';
import { clockTime } from '@/domain/schedule/scheduleTexts';
import { type AppLanguage, useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { notifications } from '@/platform/notifications';
import type { NotificationResponse } from '@/platform/notifications.types';
import { makeOrderedWork } from '@/platform/orderedWork';
import { REMINDER_CHANNEL, reminderPermission } from '@/records/preferences/reminderPermission';
import { REMINDER_LEAD_MINUTES, REMINDER_MINUTES } from '@/records/preferences/reminderPrefsStore';
import { readReminderClasses } from './readReminderClasses';
import { planReminders } from './reminderPlan';

const REMINDER_KIND = 'class-reminder';

/** Rebuilding and cancelling take turns, in the order in which they were asked for. */
const inReminderQueue = makeOrderedWork();

async function removeScheduledReminders(): Promise<void> {
  const scheduled = await notifications.scheduled();
  await Promise.all(
    scheduled
      .filter(({ data }) => data.kind === REMINDER_KIND)
      .map(({ id }) => notifications.cancel(id)),
  );
}

/** Takes every class reminder off the phone's schedule. Rejects when the phone refuses. */
export const cancelClassReminders = () => inReminderQueue(removeScheduledReminders);

type ReminderOptions = { enabled: boolean; leadMinutes?: number; now?: Date };

/** Puts the reminders of the next two weeks in place of all that are scheduled. Gives their number. */
export function scheduleClassReminders(
  teacherId: string,
  { enabled, leadMinutes: wanted, now: givenNow }: ReminderOptions,
): Promise<number> {
  return inReminderQueue(async () => {
    await removeScheduledReminders();
    if (!enabled || (await reminderPermission()) !== 'granted') return 0;
    await notifications.createChannel(REMINDER_CHANNEL);
    const leadMinutes = REMINDER_MINUTES.find((minutes) => minutes === wanted);
    const lead = { leadMinutes: leadMinutes ?? REMINDER_LEAD_MINUTES };
    const { language } = useDevicePreferences.getState();
    const now = givenNow ?? new Date();
    const { classes, ...calendar } = await readReminderClasses(teacherId, dateKey(now));
    const planned = planReminders(classes, calendar, { now, ...lead });
    await Promise.all(
      planned.map(({ cls, date, atMs }) =>
        notifications.schedule(
          {
            channelId: REMINDER_CHANNEL.id,
            ...reminderTexts({ ...cls, ...lead }, language),
            data: { kind: REMINDER_KIND, url: `/classes/${cls.id}/attendance?date=${date}` },
          },
          atMs,
        ),
      ),
    );
    return planned.length;
  });
}

type ReminderFacts = {
  subjectName: string | null;
  sectionName: string | null;
  startTime: string | null;
  room: string | null;
  leadMinutes: number;
};

function reminderTexts(facts: ReminderFacts, language: AppLanguage) {
  const { subjectName, sectionName, startTime, room, leadMinutes } = facts;
  const subject = subjectName || 'Your class';
  const detail = [sectionName, startTime && clockTime(startTime), room].filter(Boolean).join(' · ');
  return language === 'fil'
    ? {
        title: `${subject}: magsisimula sa loob ng ${leadMinutes} minuto`,
        body: `${detail}. I-tap para itala ang pagdalo.`,
      }
    : {
        title: `${subject} starts in ${leadMinutes} minutes`,
        body: `${detail}. Tap to take attendance.`,
      };
}

/** The register that a tapped reminder leads to; none for notifications of other services. */
export function reminderUrl(response: NotificationResponse | null | undefined): Href | null {
  const { kind, url } = response?.data ?? {};
  return kind === REMINDER_KIND && typeof url === 'string' ? (url as Href) : null;
}
