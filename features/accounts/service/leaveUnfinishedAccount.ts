import type { useRouter } from 'expo-router';
import { useSessionStore } from '@/backend/session/sessionStore';
import { backToLanding } from '../kit/authDoors';
import { endSessionHere } from './endSessionHere';

/** Work for `useSaving`: signs out of an account that is still being set up. */
export async function leaveUnfinishedAccount(router: ReturnType<typeof useRouter>) {
  await endSessionHere();
  useSessionStore.getState().setOnboarding(false);
  backToLanding(router);
  return 'left' as const;
}
