import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useIsAuthenticated, useSessionStore } from '@/backend/session/sessionStore';
import { goInside } from '@/screenkit/page/goInside';
import { LINK_USED } from './recovery/exchangeCode';
import { NewPasswordForm } from './recovery/NewPasswordForm';
import { Outcome } from './recovery/Outcome';
import { useAuthCallbackParams } from './recovery/useAuthCallbackParams';
import { useRecoverySession } from './recovery/useRecoverySession';
import { endSessionHere } from './service/endSessionHere';

/** What the link in a reset e-mail opens. */
export function ResetPassword() {
  const router = useRouter();
  const isSignedIn = useIsAuthenticated();
  const { code, isRefused } = useAuthCallbackParams();
  const { client, recovery, end, tryAgain } = useRecoverySession(isRefused ? null : code);
  const [isDone, setDone] = useState(false);

  function failure() {
    if (isRefused) return LINK_USED;
    if (!code) return 'That link is missing its recovery code. Request a new one.';
    return 'reason' in recovery ? recovery.reason : null;
  }

  if (isDone) {
    return (
      <Outcome
        icon="present"
        title="Password updated"
        body="Sign in with your new password."
        button={{
          label: 'Sign In',
          variant: 'ink',
          onPress: () => router.replace('/sign-in'),
        }}
      />
    );
  }
  const reason = failure();
  if (reason !== null) {
    return (
      <Outcome
        icon="at-risk"
        tone="danger"
        title="Link not accepted"
        body={reason}
        button={
          recovery.status === 'unanswered'
            ? { label: 'Try Again', variant: 'secondary', onPress: tryAgain }
            : {
                label: 'Request A New Link',
                variant: 'secondary',
                // Somebody who is signed in meanwhile has no such screen.
                onPress: () => (isSignedIn ? goInside() : router.replace('/forgot-password')),
              }
        }
      />
    );
  }
  if (recovery.status === 'checking') {
    return <Outcome icon="sync" title="Checking your link" body="One moment." />;
  }
  return (
    <NewPasswordForm
      client={client}
      onCancel={async () => {
        await end();
        if (isSignedIn) goInside();
        else router.replace('/sign-in');
      }}
      onUpdated={async () => {
        await end('global');
        if (useSessionStore.getState().session) await endSessionHere();
        setDone(true);
      }}
    />
  );
}
