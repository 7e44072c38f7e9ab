export const TIME_PASSED = 'Choose a future delivery date and time.';

/** Whether a chosen delivery time is a date-time after now, in milliseconds since the epoch. */
export function isFutureDeliveryTime(text: string | null | undefined, now = Date.now()): boolean {
  return Boolean(text) && Date.parse(text ?? '') > now;
}
