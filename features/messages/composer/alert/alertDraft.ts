import type { AlertRequest } from '@/domain/messages/queueRequests';
import { channelsOf, type Delivery, deliveryProblem } from '../delivery/delivery';

export type AlertDraft = {
  /** The chosen flags, in the order in which they were chosen. */
  flagIds: readonly string[];
  delivery: Delivery;
};

/** What of it the teacher would miss: anything but a new alert with the app's own settings. */
export const hasChoices = ({ flagIds, delivery }: AlertDraft): boolean =>
  flagIds.length > 0 || !delivery.email || !delivery.sms || delivery.time.schedule !== 'now';

/** What each step before the review lacks, in English; null where nothing does. */
export const alertProblems = (
  { flagIds, delivery }: AlertDraft,
  isLoading: boolean,
  now: number,
): (string | null)[] => [
  !isLoading && flagIds.length > 0 ? null : 'Select at least one finding.',
  deliveryProblem(delivery, now),
];

export const alertRequest = ({ flagIds, delivery }: AlertDraft): AlertRequest => ({
  flagIds: [...flagIds],
  channels: channelsOf(delivery),
  ...delivery.time,
});
