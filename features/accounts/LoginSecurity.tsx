import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHasPassword } from '@/backend/session/sessionStore';
import { LoadingModal } from '@/presentation/loading/LoadingModal';
import { SettingsIconTile } from '@/presentation/settings/SettingsIconTile';
import { SettingsLink } from '@/presentation/settings/SettingsLink';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { useKept } from '@/presentation/sheet/useKept';
import { ICON_SIZE, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { GoogleMark } from './google/GoogleMark';
import { SecurityIntro } from './security/SecurityIntro';
import { useGoogleLink } from './security/useGoogleLink';

/** How the teacher signs in, and what protects the account. */
export function LoginSecurity() {
  const { text, format } = usePresentation();
  const router = useRouter();
  const back = useBackOr('/settings');
  const hasPassword = useHasPassword();
  const google = useGoogleLink();
  const googleAlert = useKept(google.alert);
  const [asksForDeletion, setAsksForDeletion] = useState(false);
  const linkState = google.isLinked ? 'Linked' : 'Link';

  return (
    <Screen
      header={
        <ScreenHeader
          title={text('Login and Security')}
          onBack={back}
          backLabel="Back To Settings"
        />
      }
    >
      <View style={styles.page}>
        <SecurityIntro description="Choose how you sign in to ELOM, and see what protects your account on this phone." />
        <SettingsRows label="Login Options">
          <SettingsRow
            leading={
              <SettingsIconTile>
                <GoogleMark size={ICON_SIZE.md} />
              </SettingsIconTile>
            }
            label="Google"
            nativeLabel
            value={google.isLinking ? 'Linking…' : linkState}
            accessibilityLabel={format('Google sign-in. {0}.', [
              text(google.isLinked ? 'Linked' : 'Link account'),
            ])}
            onPress={() => void google.link()}
          />
        </SettingsRows>
        <SettingsRows label="Security">
          <SettingsLink
            icon="password"
            label={hasPassword ? 'Update Password' : 'Set Password'}
            to="/set-password"
          />
          <SettingsLink
            icon="device"
            label="Logged In Devices"
            subtitle="This phone and other devices signed in to your account"
            to="/devices"
          />
        </SettingsRows>
        <SettingsRows label="Account Deletion">
          <SettingsRow
            icon="delete"
            label="Delete My Account"
            tone="danger"
            onPress={() => setAsksForDeletion(true)}
          />
        </SettingsRows>
      </View>
      <LoadingModal
        visible={google.isLinking}
        label="Linking Google"
        onTimeout={google.stopWaiting}
      />
      <AlertModal
        visible={google.alert !== null}
        tone={googleAlert?.tone}
        title={googleAlert?.title ?? ''}
        message={googleAlert?.message ?? ''}
        primaryLabel="Got It"
        onPrimary={google.closeAlert}
        onDismiss={google.closeAlert}
      />
      <AlertModal
        visible={asksForDeletion}
        tone="danger"
        title="Request account deletion"
        message="Direct account deletion is not available in this pilot build because it requires verified server-side handling. Contact support to submit a deletion request. Do not include student records in the message."
        primaryLabel="Contact Support"
        onPrimary={() => {
          setAsksForDeletion(false);
          router.push('/feedback');
        }}
        secondaryLabel="Cancel"
        onSecondary={() => setAsksForDeletion(false)}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: space[3] } });
