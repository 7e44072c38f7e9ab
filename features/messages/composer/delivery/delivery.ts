import { TIME_PASSED } from '@/domain/messages/deliveryTime';
import type { DeliveryChannel } from '@/domain/messages/queueRequests';
import { useMessageDeliveryPrefs } from '@/records/preferences/messageDeliveryStore';
import { type DeliveryTime, deliveryScheduleValid } from './deliverySchedule';

/** How and when a message goes out. */
export type Delivery = { email: boolean; sms: boolean; time: DeliveryTime };

/** What the teacher has saved for such messages. Later changes there don't reach an open draft. */
export function savedDelivery(kind: 'report' | 'alert'): Delivery {
  const { [kind]: channels, timing } = useMessageDeliveryPrefs.getState();
  return { ...channels, time: { schedule: timing } };
}

export const CHANNEL_NAMES: Record<DeliveryChannel, string> = { email: 'Email', sms: 'SMS' };

const CHANNELS = ['email', 'sms'] as const;

export const channelsOf = (delivery: Delivery): DeliveryChannel[] =>
  CHANNELS.filter((channel) => delivery[channel]);

/** What is still wrong with it, in English; null when nothing is. */
export function deliveryProblem(delivery: Delivery, now: number): string | null {
  if (channelsOf(delivery).length === 0) return 'Select email, SMS, or both.';
  const { schedule, scheduledFor } = delivery.time;
  return deliveryScheduleValid(schedule, scheduledFor, now) ? null : TIME_PASSED;
}
