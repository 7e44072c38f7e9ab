import { isAuthRetryableFetchError } from '@supabase/supabase-js';
import { backendClient } from '@/backend/client';
import { friendlyAuthError } from './friendlyAuthError';

/*
 * How far the account's set-up has come, in its metadata. The service merges each key into the rest.
 */

/** A flag that doesn't arrive only has an interrupted set-up begin one screen earlier. */
export async function markOnboardingStarted(): Promise<void> {
  await backendClient().auth.updateUser({ data: { elom_onboarding_started: true } });
}

/** Gives the service's own words when it refuses. */
export async function markOnboardingComplete(): Promise<{ error: string | null }> {
  const { error } = await backendClient().auth.updateUser({ data: { elom_onboarded: true } });
  // Where the service gave no answer, the words are the phone's.
  if (isAuthRetryableFetchError(error)) return { error: friendlyAuthError(error).message };
  return { error: error?.message ?? null };
}
