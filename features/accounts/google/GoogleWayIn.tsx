import { OrDivider } from '../kit/OrDivider';
import { GoogleButton } from './GoogleButton';
import { isGoogleSignInConfigured } from './googleSignIn';

/** The second way in, below the password's form, where this build has it. */
export function GoogleWayIn({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  if (!isGoogleSignInConfigured) return null;
  return (
    <>
      <OrDivider />
      <GoogleButton disabled={busy} onPress={onPress} />
    </>
  );
}
