import { createClient } from '@supabase/supabase-js';
import { compiledSettings } from '@/platform/compiledSettings';
import type { School } from './school';

export type Credentials = { email: string; password: string };

/** Signs a teacher up, with a PIN from the mail and a password. */
export async function signUpTeacher(school: School, email: string): Promise<Credentials> {
  const password = 'Mabuhay-2026';
  const { auth } = createClient(school.url, compiledSettings.backendKey, {
    auth: { persistSession: false, autoRefreshToken: false },
  });
  await auth.signInWithOtp({ email });
  const pin = school.control.mails({}).find((mail) => mail.to === email)?.pin;
  const { error } = await auth.verifyOtp({ email, token: pin ?? '', type: 'email' });
  if (error) throw error;
  await auth.updateUser({ password });
  return { email, password };
}
