/*
 * Checks what is typed to sign in, reset a password or enter a code. Here a password need only be
 * present; the rules for new ones don't apply.
 */
import { z } from 'zod';
import { emailSchema } from '@/domain/people/email';

export const signInSchema = z.object({
  email: emailSchema,
  password: z.string().min(1, 'Enter your password.'),
});

export const resetPasswordRequestSchema = z.object({ email: emailSchema });

export const otpSchema = z
  .string()
  .trim()
  .regex(/^[0-9]{6}$/, 'Enter the 6-digit code from your email.');
