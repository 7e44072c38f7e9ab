import type { SupabaseClient } from '@supabase/supabase-js';
import { emailSchema } from '@/domain/people/email';
import { TRY_AGAIN } from './friendlyAuthError';

/** `confirmed`: the account has the new address already; else links in two e-mails decide. */
export type EmailChangeResult = { email: string; confirmed: boolean };

/** Asks to move the account to another address. What it throws is for `friendlyAuthError`. */
export async function requestEmailChange(
  auth: Pick<SupabaseClient['auth'], 'updateUser'>,
  typedEmail: string,
  presentEmail: string,
  redirectTo: string,
): Promise<EmailChangeResult> {
  const { data: email, error: invalid } = emailSchema.safeParse(typedEmail);
  if (invalid) throw new Error(invalid.issues[0]?.message ?? 'Enter a valid email address.');
  if (email === presentEmail.trim().toLowerCase()) {
    throw new Error('Enter a different email address.');
  }
  const { data, error } = await auth.updateUser({ email }, { emailRedirectTo: redirectTo });
  if (error) throw error;
  if (!data.user) throw new Error(TRY_AGAIN);
  return { email, confirmed: data.user.email?.toLowerCase() === email };
}
