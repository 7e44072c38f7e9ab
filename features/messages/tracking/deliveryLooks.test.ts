/*
 * Checks which failed messages may be sent again, and how template names become titles.
 */
import type { DeliveryRecord } from '../ledger/deliveryRecords';
import { canRetry, deliveryTitle } from './deliveryLooks';

/**
 * May be retried as it stands, so each refusal below comes from the one field changed.
 */
const FAILED = {
  status: 'failed',
  attempts: 1,
  maxAttempts: 3,
  providerMessageId: null,
  lastError: 'Carrier rejected the message.',
} as DeliveryRecord;

test.each<[Partial<DeliveryRecord>, boolean]>([
  [{}, true],
  [{ lastError: null }, true],
  [{ attempts: 3 }, false],
  [{ providerMessageId: 'sms-1' }, false],
  [{ lastError: 'Delivery outcome unknown: no receipt.' }, false],
  [{ status: 'cancelled' }, false],
])('a failed message with %j may be sent again: %s', (changes, allowed) => {
  expect(canRetry({ ...FAILED, ...changes })).toBe(allowed);
});

// The first two titles come from the table; 'fee_reminder' is not in it and is built from its
// words.
test.each([
  ['quarterly_report', 'Academic Report'],
  ['at_risk_alert', 'At-Risk Alert'],
  ['fee_reminder', 'Fee Reminder'],
])('a message of the kind %s is called %s', (template, title) => {
  expect(deliveryTitle(template)).toBe(title);
});
