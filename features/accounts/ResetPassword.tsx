import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useIsAuthenticated } from '@/backend/session/sessionStore';
import { useHomeAddress } from '@/screenkit/page/useHomeAddress';
import { NewPasswordForm } from './recovery/NewPasswordForm';
import { Outcome } from './recovery/Outcome';
import { useAuthCallbackParams } from './recovery/useAuthCallbackParams';
import { useRecoverySession } from './recovery/useRecoverySession';

/** What the link in a reset e-mail opens. */
export function ResetPassword() {
  const router = useRouter();
  const home = useHomeAddress();
  const isSignedIn = useIsAuthenticated();
  const { code, errorDescription } = useAuthCallbackParams();
  const { recovery, end } = useRecoverySession(errorDescription ? null : code);
  const [isDone, setDone] = useState(false);

  function failure() {
    if (errorDescription) return errorDescription;
    if (!code) return 'That link is missing its recovery code. Request a new one.';
    return recovery.status === 'refused' ? recovery.reason : null;
  }

  if (isDone) {
    return (
      <Outcome
        icon="present"
        title="Password updated"
        body="Sign in with your new password."
        button={{
          label: 'Sign In',
          variant: 'primary',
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
        button={{
          label: 'Request A New Link',
          variant: 'secondary',
          // Somebody who is signed in meanwhile has no such screen.
          onPress: () => router.replace(isSignedIn ? home : '/forgot-password'),
        }}
      />
    );
  }
  if (recovery.status === 'checking') {
    return <Outcome icon="sync" title="Checking your link" body="One moment." />;
  }
  return (
    <NewPasswordForm
      onCancel={async () => {
        await end();
        router.replace('/sign-in');
      }}
      onUpdated={async () => {
        await end('global');
        setDone(true);
      }}
    />
  );
}
