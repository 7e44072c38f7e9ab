import type { IconName } from '@/presentation/Icon';
import { tones } from '@/presentation/tokens/colours';
import type { DeliveryRecord, DeliveryStatus } from '../ledger/deliveryRecords';

/** Label in English, colours of the light scheme. */
type DeliveryLook = { label: string; bg: string; text: string; icon: IconName };

const QUEUED: DeliveryLook = { label: 'Queued', icon: 'clock', ...tones.info };

const STATUS_LOOKS: Partial<Record<string, DeliveryLook>> = {
  sent: { label: 'Sent', icon: 'check', ...tones.success },
  failed: { label: 'Failed', icon: 'at-risk', ...tones.danger },
  sending: { label: 'Sending', icon: 'send', ...tones.brand },
  cancelled: { label: 'Cancelled', icon: 'close', ...tones.quiet },
} satisfies Partial<Record<DeliveryStatus, DeliveryLook>>;

/** A newer server may know more statuses: those have not gone out yet. */
export const deliveryTone = (status: string): DeliveryLook => STATUS_LOOKS[status] ?? QUEUED;

const EMAIL: DeliveryLook = { label: 'Email', icon: 'email', ...tones.success };
const SMS: DeliveryLook = { label: 'SMS', icon: 'sms', ...tones.info };

export const channelTone = (channel: string): DeliveryLook => (channel === 'email' ? EMAIL : SMS);

const TITLES: Partial<Record<string, string>> = {
  quarterly_report: 'Academic Report',
  at_risk_alert: 'At-Risk Alert',
};

/** What a message is, in English. */
export const deliveryTitle = (template: string): string =>
  TITLES[template] ??
  template
    .split('_')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ');

/** Whether a retry may be asked for. After an unknown outcome the parent might get it twice. */
export const canRetry = (delivery: DeliveryRecord): boolean =>
  delivery.status === 'failed' &&
  delivery.attempts < delivery.maxAttempts &&
  !delivery.providerMessageId &&
  !delivery.lastError?.startsWith('Delivery outcome unknown');
