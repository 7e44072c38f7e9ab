import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { formatCopy } from '@/localisation/translate';
import { notifications } from '@/platform/notifications';
import { database } from '@/records/database';
import { noticeAlertType, useNoticeAlertPrefs } from '@/records/preferences/noticeAlertStore';
import type { AccountNoticeItem } from '../notices/accountNoticeItems';
import { NOTICE_ALERT_KIND } from './noticeAlerts';

const CHANNEL = {
  id: 'account-notices',
  name: 'Account notifications',
  description: 'Sign-ins, password and email changes, school access and announcements.',
};

/** The notices that have had their turn, whether they rang or not. */
const ALERTED_KEY = 'elom_notice_alerted_v1';
/** When this phone began to ring for the account. */
const SINCE_KEY = 'elom_notice_alert_since_v1';

/** How many notices the log remembers: of any beyond, nobody would know that they have rung. */
const MOST_REMEMBERED = 300;
const OLDEST_MS = 3 * 24 * 60 * 60 * 1000;

/** Writes down which notices are new, and gives those that may ring, newest first. */
async function takeDue(
  notices: readonly AccountNoticeItem[],
  isOpen: () => boolean,
): Promise<AccountNoticeItem[]> {
  const now = Date.now();
  const [alerted, since] = await Promise.all([
    database.keyValues.get<string[]>(ALERTED_KEY),
    database.keyValues.get<number>(SINCE_KEY),
  ]);
  if (!isOpen()) return [];
  const known = new Set(alerted);
  const news = notices.filter(({ id }) => !known.has(id));
  const remember = () =>
    database.keyValues.set(
      ALERTED_KEY,
      [...news.map(({ id }) => id), ...known].slice(0, MOST_REMEMBERED),
    );
  // With a clock that was ahead, nothing would ring until it is that late again.
  if (since === null || since > now) {
    await remember();
    await database.keyValues.set(SINCE_KEY, now);
    return [];
  }
  if (news.length === 0) return [];
  await remember();
  const alerts = useNoticeAlertPrefs.getState();
  return news.filter(
    ({ unread, at, kind }) =>
      unread && at >= since && now - at <= OLDEST_MS && alerts[noticeAlertType(kind)],
  );
}

/**
 * Rings for each notice of the list, which begins with the newest, that has come since the last
 * time; and for none once the account's records are no longer open.
 */
export async function raiseNoticeAlerts(
  listed: readonly AccountNoticeItem[],
  isOpen: () => boolean,
): Promise<void> {
  if (!isOpen()) return;
  const due = await takeDue(listed.slice(0, MOST_REMEMBERED), isOpen);
  if (due.length === 0 || (await notifications.permission()) !== 'granted') return;
  await notifications.createChannel(CHANNEL).catch(() => {
    // The phone may still have the channel of an earlier alert.
  });
  const { language } = useDevicePreferences.getState();
  for (const { id, title, body, values, verbatim } of due.reverse()) {
    if (!isOpen()) return;
    const textOf = (copy: string) => (verbatim ? copy : formatCopy(copy, values, language));
    await notifications.present({
      channelId: CHANNEL.id,
      title: textOf(title),
      body: textOf(body),
      data: { kind: NOTICE_ALERT_KIND, noticeId: id },
    });
  }
}
