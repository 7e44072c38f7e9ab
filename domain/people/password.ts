/*
 * Sets the rules for a new password. Each broken rule is reported in the order written, which
 * decides the message shown when a caller takes only the first.
 */
import { z } from 'zod';
import { longest, shortest } from '../lengths';

/**
 * This repeats the rules below in words, so both must change together.
 */
export const PASSWORD_POLICY_HINT =
  'At least 8 characters, with an uppercase letter, a lowercase letter, a digit, and a symbol.';

/** A new password, never trimmed: a space counts as a symbol. */
export const passwordSchema = z
  .string()
  .check(shortest(8, 'Use at least 8 characters.'))
  .check(longest(72, 'Use 72 characters or fewer.'))
  .regex(/[a-z]/, 'Include a lowercase letter.')
  .regex(/[A-Z]/, 'Include an uppercase letter.')
  .regex(/[0-9]/, 'Include a digit.')
  .regex(/[^A-Za-z0-9]/, 'Include a symbol, such as ! or #.');
