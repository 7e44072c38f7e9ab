import { z } from 'zod';
import { longest, shortest } from '../lengths';

export const abbreviationSchema = z
  .string()
  .trim()
  .toUpperCase()
  .check(shortest(2, 'Use at least 2 letters.'))
  .check(longest(12, 'Use 12 letters or fewer.'))
  .regex(/^[A-Z]+$/, 'Letters only — no spaces, digits or punctuation.');

export const schoolIdNumberSchema = z
  .string()
  .trim()
  .check(shortest(4, 'Use at least 4 digits.'))
  .check(longest(12, 'Use 12 digits or fewer.'))
  .regex(/^[0-9]+$/, 'Digits only.');

export const schoolNameSchema = z
  .string()
  .trim()
  .check(shortest(2, 'Enter at least 2 characters.'))
  .check(longest(120, 'Use 120 characters or fewer.'));
