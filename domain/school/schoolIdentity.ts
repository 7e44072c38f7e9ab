import { z } from 'zod';

export const abbreviationSchema = z
  .string()
  .trim()
  .toUpperCase()
  .min(2, 'Use at least 2 letters.')
  .max(12, 'Use 12 letters or fewer.')
  .regex(/^[A-Z]+$/, 'Letters only — no spaces, digits or punctuation.');

export const schoolIdNumberSchema = z
  .string()
  .trim()
  .min(4, 'Use at least 4 digits.')
  .max(12, 'Use 12 digits or fewer.')
  .regex(/^[0-9]+$/, 'Digits only.');

export const schoolNameSchema = z
  .string()
  .trim()
  .min(2, 'Enter at least 2 characters.')
  .max(120, 'Use 120 characters or fewer.');
