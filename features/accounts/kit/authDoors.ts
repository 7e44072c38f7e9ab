import type { useRouter } from 'expo-router';
import type { GoogleProfile } from '../google/googleSignIn';

type Router = ReturnType<typeof useRouter>;

/** What the teacher typed goes along, in memory only. */
function emailParameter(email: string | undefined) {
  const typed = email?.trim();
  return typed ? { email: typed } : undefined;
}

/** Puts one door in the place of another, so that they don't pile up. */
export function switchAuthDoor(
  router: Pick<Router, 'replace'>,
  pathname: '/sign-in' | '/sign-up',
  email?: string,
): void {
  router.replace({ pathname, params: emailParameter(email) });
}

/** Goes on to the sign-up of a Google account that is new here. */
export function signUpWithGoogle(
  router: Pick<Router, 'replace'>,
  { email, fullName, avatarUrl }: GoogleProfile,
): void {
  const params = { google: '1', email, fullName, avatarUrl: avatarUrl ?? '' };
  router.replace({ pathname: '/sign-up', params });
}

export function backToSignIn(router: Pick<Router, 'dismissTo'>, email?: string): void {
  router.dismissTo({ pathname: '/sign-in', params: emailParameter(email) });
}

export function backToLanding(router: Pick<Router, 'dismissTo'>): void {
  router.dismissTo('/(auth)');
}
