import type { Session } from '@supabase/supabase-js';
import { useEffect } from 'react';
import { rememberLocalOwner } from '@/backend/accounts/accounts';
import { useStudentAvatarIndex } from '@/backend/avatars/useStudentAvatarIndex';
import { startAutomaticSync } from '@/backend/connectivity/automaticSync';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { tellOfRefusedChanges } from '@/backend/screens/reviewToast';
import { avatarUrl } from '@/backend/session/profilePhoto';
import { readTeacherProfile } from '@/backend/session/teacherProfile';
import { greetingName } from '@/domain/people/names';
import { systemClock } from '@/platform/clock';

/** A teacher who has records on the phone opens a class first: a sync would take the database from it. */
const FIRST_SCREENS_MS = 3000;

/** What goes on in the background as long as the account's records are open. */
export function useAccountWork(session: Session | null, isReady: boolean): void {
  const user = (isReady && session?.user) || null;
  const userId = user?.id ?? null;
  const email = user?.email;
  const metadata = user?.user_metadata;

  useEffect(() => (userId ? tellOfRefusedChanges() : undefined), [userId]);
  useEffect(() => {
    if (!userId) return;
    const { cacheReady } = useConnectivityStore.getState();
    return startAutomaticSync(userId, systemClock, cacheReady ? FIRST_SCREENS_MS : 0);
  }, [userId]);

  useEffect(() => {
    if (!userId || !email) return;
    const profile = readTeacherProfile(metadata);
    const photo = metadata?.avatar_path;
    rememberLocalOwner(userId, {
      email,
      name: profile.fullName,
      greeting: greetingName(profile),
      avatarUri: avatarUrl(typeof photo === 'string' ? photo : null),
    }).catch(() => {
      // The signed-out screens show the account as they knew it.
    });
  }, [userId, email, metadata]);

  useStudentAvatarIndex(userId);
}
