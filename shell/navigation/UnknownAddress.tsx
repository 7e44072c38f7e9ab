import { Redirect } from 'expo-router';
import { useEffect } from 'react';
import { useIsAuthenticated } from '@/backend/session/sessionStore';
import { goInside } from '@/screenkit/page/goInside';

/** A mistyped link, or one of a version that had more to show, leads home. */
export function UnknownAddress() {
  const isSignedIn = useIsAuthenticated();
  useEffect(() => {
    if (isSignedIn) goInside();
  }, [isSignedIn]);
  return isSignedIn ? null : <Redirect href="/(auth)" />;
}
