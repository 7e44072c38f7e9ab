/*
 * Trims an address before checking it and keeps it in small letters.
 */
import { z } from 'zod';

export const EMAIL_PATTERN = z.regexes.email;

export const emailSchema = z
  .string()
  .trim()
  .min(1, 'Enter your email address.')
  .regex(EMAIL_PATTERN, 'Enter a valid email address.')
  .toLowerCase();
