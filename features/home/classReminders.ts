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

/** Tells which reminders wait on the phone. */
async function scheduledIds(): Promise<string[]> {
  const scheduled = await notifications.scheduled();
  return scheduled.filter(({ data }) => data.kind === REMINDER_KIND).map(({ id }) => id);
}

const cancelAll = (ids: readonly string[]) => Promise.all(ids.map(notifications.cancel));

async function removeScheduledReminders(): Promise<void> {
  await cancelAll(await scheduledIds());
}

/** Takes every class reminder off the phone's schedule. Rejects when the phone refuses. */
export const cancelClassReminders = () => inReminderQueue(removeScheduledReminders);

/**
 * Whether this process has scheduled its reminders. A forced stop of the app takes their alarms, but
 * leaves them in the phone's list: the first time, those in it are scheduled again.
 */
let hasScheduled = false;

type ReminderOptions = { enabled: boolean; leadMinutes?: number; now?: Date };

/**
 * Puts the reminders of the next four weeks in place of all that are scheduled. Gives their number.
 * What is there already stays, and the rest goes last: the app may be closed at any moment.
 */
export function scheduleClassReminders(
  teacherId: string,
  options: ReminderOptions,
): Promise<number> {
  return inReminderQueue(async () => {
    const wanted = await readReminders(teacherId, options);
    const scheduled = await scheduledIds();
    const missing = hasScheduled ? wanted.filter(({ id }) => !scheduled.includes(id)) : wanted;
    if (missing.length > 0) await notifications.createChannel(REMINDER_CHANNEL);
    await Promise.all(
      missing.map(({ id, content, atMs }) => notifications.schedule(id, content, atMs)),
    );
    hasScheduled = true;
    const kept = new Set(wanted.map(({ id }) => id));
    await cancelAll(scheduled.filter((id) => !kept.has(id)));
    return wanted.length;
  });
}

/** The reminders that the phone is to hold. Each is named by its class, time and texts. */
async function readReminders(
  teacherId: string,
  { enabled, leadMinutes: wanted, now = new Date() }: ReminderOptions,
) {
  if (!enabled || (await reminderPermission()) !== 'granted') return [];
  const leadMinutes =
    REMINDER_MINUTES.find((minutes) => minutes === wanted) ?? REMINDER_LEAD_MINUTES;
  const { language } = useDevicePreferences.getState();
  const { classes, ...calendar } = await readReminderClasses(teacherId, dateKey(now));
  return planReminders(classes, calendar, { now, leadMinutes }).map(({ cls, date, atMs }) => {
    const url = registerUrl(cls.id, date);
    const texts = reminderTexts({ ...cls, leadMinutes }, language);
    return {
      id: [url, atMs, texts.title, texts.body].join(' '),
      atMs,
      content: { channelId: REMINDER_CHANNEL.id, ...texts, data: { kind: REMINDER_KIND, url } },
    };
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

/** The address of a class's register on a day. */
export const registerUrl = (classId: string, date: string) =>
  `/classes/${classId}/attendance?date=${date}`;

/** The register that a tapped reminder leads to; none for notifications of other services. */
export function reminderUrl(response: NotificationResponse | null | undefined): Href | null {
  const { kind, url } = response?.data ?? {};
  return kind === REMINDER_KIND && typeof url === 'string' ? (url as Href) : null;
}
