import { z } from 'zod';

export const LRN_MIN_DIGITS = 2;
export const LRN_DIGITS = 12;

/** A learner reference number or a school's own ID: text, as leading zeros count. */
export const lrnSchema = z
  .string()
  .overwrite((text) => text.replace(/[\s\-–]/g, ''))
  .regex(
    new RegExp(`^[0-9]{${LRN_MIN_DIGITS},${LRN_DIGITS}}$`),
    'Use 2–12 digits for the LRN or school ID.',
  );

/** Groups a full LRN for reading, as in 123456-78-9012; shorter school IDs stay as they are. */
export function formatLRN(text: string): string {
  const digits = text.replace(/\D/g, '');
  return digits.length === LRN_DIGITS
    ? `${digits.slice(0, 6)}-${digits.slice(6, 8)}-${digits.slice(8)}`
    : text;
}
