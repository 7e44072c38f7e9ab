import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { prepareLocalUserData, releaseLocalUserData } from '@/backend/accounts/accounts';
import { backendClient } from '@/backend/client';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSession } from '@/backend/session/sessionStore';
import { useTeacherIdentity } from '@/backend/session/teacherIdentity';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { Revealed } from '@/screenkit/page/Revealed';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ScreenArt } from '@/screenkit/pictures/ScreenArt';
import { openWhenSignedOut } from '@/shell/navigation/signedOutAddressStore';
import { AuthAlert } from './kit/AuthAlert';
import { AuthScaffold } from './kit/AuthScaffold';
import { LOGIN_ENDED } from './service/endSessionHere';
import { WaitingWorkCard } from './syncAccount/WaitingWorkCard';

/** Leads a teacher whose session has ended back to the sign-in, with the unsent work kept. */
export function SyncAccount() {
  const { paint, text } = usePresentation();
  const goBack = useBackOr();
  const teacher = useTeacherIdentity();
  const unsent = useUnsentCount();
  /** What the card showed when the session was ended here: by then nobody is signed in. */
  const [leaving, setLeaving] = useState<{ teacher: typeof teacher; unsent: typeof unsent } | null>(
    null,
  );
  const { busy, failure, save } = useSaving({ inPage: true });

  function leave() {
    if (!busy) goBack();
    return true;
  }
  useAndroidBack(leave);

  function signInAgain() {
    setLeaving((earlier) => earlier ?? { teacher, unsent });
    void save(
      async () => {
        await signOutHere();
        openWhenSignedOut('/sign-in');
        return 'left';
      },
      () => ({
        message: 'Could not prepare sign-in. Your saved records remain on this device. Try again.',
      }),
    );
  }

  return (
    <AuthScaffold
      title={`${text('Sign in')}\n`}
      accent={text('again')}
      subtitle={LOGIN_ENDED}
      onBack={leave}
      busy={busy}
      footer={
        <>
          <Button label="Sign In Again" variant="ink" loading={busy} onPress={signInAgain} />
          <Button
            label="Not Now"
            variant="secondary"
            weight="semibold"
            disabled={busy}
            onPress={leave}
          />
        </>
      }
    >
      <View style={styles.body}>
        <ScreenArt name="offline-records" size={space[32]} style={styles.art} />
        <WaitingWorkCard {...(leaving ?? { teacher, unsent })} />
        <Text style={paint([homeType.body, styles.note])}>
          {text('Only this account can open or send these records. Nothing is erased.')}
        </Text>
        {failure && (
          <Revealed>
            <AuthAlert text={failure} />
          </Revealed>
        )}
      </View>
    </AuthScaffold>
  );
}

/** How many changes the server doesn't have; none while they could not be counted. */
function useUnsentCount(): number | null {
  const userId = useSession()?.user.id;
  useEffect(() => {
    const { ownerId, prepare } = useConnectivityStore.getState();
    if (!userId || ownerId) return;
    // After a reload no other screen has opened the records. Unread, they stay uncounted.
    prepareLocalUserData(userId, () => prepare(userId)).catch(() => {});
  }, [userId]);
  return useConnectivityStore((state) => {
    const unsent = state.pendingCount + state.quarantinedCount + state.reviewCount;
    return unsent === 0 && (state.scanning || state.scanError) ? null : unsent;
  });
}

/** The session first: while it can't be ended, the records stay open. */
async function signOutHere(): Promise<void> {
  const { error } = await withTimeout(
    backendClient().auth.signOut({ scope: 'local' }),
    TIMEOUT.request,
    'Sign-in preparation timed out.',
  );
  if (error) throw error;
  await releaseLocalUserData();
}

const styles = StyleSheet.create({
  body: { gap: space[4] },
  art: { alignSelf: 'center' },
  note: { textAlign: 'center' },
});
