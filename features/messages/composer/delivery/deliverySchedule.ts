import { isFutureDeliveryTime } from '@/domain/messages/deliveryTime';
import type { DeliverySchedule } from '@/domain/messages/queueRequests';
import { isoToUsDate, usDateToIso } from '@/domain/schedule/calendarDates';
import { currentLanguage, localizedDateFormat } from '@/localisation/locale';
import { translate } from '@/localisation/translate';

/** When messages go out. Only a custom schedule has a time, in UTC. */
export type DeliveryTime = { schedule: DeliverySchedule; scheduledFor?: string };

/** The Philippines have been eight hours ahead of UTC all year round since 1978. */
const PHILIPPINE_OFFSET_MS = 8 * 3_600_000;

const MOMENT = localizedDateFormat({
  month: 'short',
  day: 'numeric',
  year: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
  timeZone: 'Asia/Manila',
});

/** A component writes it through `dateText`. */
export function deliveryScheduleLabel(
  schedule: DeliverySchedule,
  scheduledFor?: string,
  language = currentLanguage(),
): string {
  if (schedule === 'now') return translate('Queue Now', language);
  if (schedule !== 'custom') return translate('Next Delivery Window', language);
  if (!scheduledFor) return translate('Choose Date & Time', language);
  const zone = language === 'fil' ? 'Oras sa Pilipinas' : 'Philippine Time';
  return `${MOMENT.format(new Date(scheduledFor), language)} · ${zone}`;
}

/** A custom schedule needs a time that is still to come. */
export const deliveryScheduleValid = (
  schedule: DeliverySchedule,
  scheduledFor?: string,
  now = Date.now(),
): boolean => schedule !== 'custom' || isFutureDeliveryTime(scheduledFor, now);

/** The Philippine date and time of day of a moment, whatever the phone's own time zone. */
export function philippineTime(moment: number): { dateKey: string; date: string; time: string } {
  const iso = new Date(moment + PHILIPPINE_OFFSET_MS).toISOString();
  const dateKey = iso.slice(0, 10);
  return { dateKey, date: isoToUsDate(dateKey), time: iso.slice(11, 16) };
}

/** The moment of a Philippine date, as typed, and time of day, in UTC; null when there is none. */
export function philippineMoment(date: string, time: string): string | null {
  const moment = Date.parse(`${usDateToIso(date)}T${time}:00+08:00`);
  return Number.isNaN(moment) ? null : new Date(moment).toISOString();
}
