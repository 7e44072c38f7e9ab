import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useIsOffline } from '@/backend/connectivity/connectivityStore';
import { appInfo } from '@/platform/appInfo';
import { Button } from '@/presentation/Button';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useToast } from '@/shell/toasts/toastStore';
import { OtherDevices } from './security/OtherDevices';
import { useDevices } from './security/useDevices';
import { type DeviceSession, endSession, signOutOtherDevices } from './service/deviceSessions';

const ALL_OTHERS = {
  title: 'Sign out of other devices?',
  message:
    'Every other phone and browser signed in to your account will need to sign in again. This phone stays signed in.',
  done: 'Other devices signed out.',
};

const ONE: typeof ALL_OTHERS = {
  title: 'Sign out this device?',
  message:
    'That device will need to sign in again. Changes it has not synced stay on it for its owner.',
  done: 'Device signed out.',
};

/** Where the account is signed in, and a way to sign out there. */
export function Devices() {
  const { paint, text } = usePresentation();
  const toast = useToast();
  const back = useBackOr('/login-security');
  const offline = useIsOffline();
  const { result, isReading, read, refreshing, refresh } = useDevices();
  const { busy, save } = useSaving();
  /** What the teacher is asked about. */
  const [pending, setPending] = useState<DeviceSession | 'others' | null>(null);
  const question = useKept(pending) === 'others' ? ALL_OTHERS : ONE;
  const isAlone = result?.status === 'ok' && result.sessions.every(({ current }) => current);

  async function signOut() {
    if (pending === null) return;
    const answer = await (pending === 'others' ? signOutOtherDevices() : endSession(pending.id));
    setPending(null);
    // It replaces what was said of the try before.
    const key = 'devices';
    if (!answer.ok) return toast(answer.message, { key, tone: 'error' });
    toast(question.done, { key, tone: 'success' });
    void read();
  }

  return (
    <Screen
      header={
        <ScreenHeader
          title={text('Logged In Devices')}
          onBack={back}
          backLabel="Back To Login and Security"
        />
      }
      shown={result?.status}
      onRefresh={refresh}
      refreshing={refreshing}
      footer={
        !isAlone && (
          <Button
            label="Sign Out of Other Devices"
            variant="danger-tinted"
            icon="logout"
            disabled={offline || result === null || busy}
            onPress={() => setPending('others')}
          />
        )
      }
    >
      <View style={styles.page}>
        <Text style={paint(homeType.quote)}>
          {text(
            'Where your account is signed in. Sign out any device you do not recognise; it will need your password or Google to sign in again.',
          )}
        </Text>
        <SettingsGroup label="Current device" />
        <ThisPhone />
        <OtherDevices
          result={result}
          isReading={isReading}
          onRetry={() => void read()}
          onSignOut={setPending}
        />
        {/* Before the list, it would stand where the list will need the room. */}
        {result && (
          <View style={styles.note}>
            <Note>
              Signing out a device ends its access to your account. Changes it has not synced stay
              on that device for its owner.
            </Note>
          </View>
        )}
      </View>
      <ConfirmModal
        visible={pending !== null}
        icon="logout"
        title={question.title}
        message={question.message}
        confirmLabel="Sign Out"
        busy={busy}
        onConfirm={() => void save(signOut, 'That did not go through. Try again in a moment.')}
        onCancel={() => setPending(null)}
      />
    </Screen>
  );
}

function ThisPhone() {
  const { text, format } = usePresentation();
  const name = appInfo.deviceName?.trim();
  const subtitle = name ? format('Active now · {0}', [name]) : text('Active now');
  return (
    <SettingsRows>
      <SettingsRow
        icon="device"
        label="This phone"
        subtitle={subtitle}
        value="This Device"
        valueBelow
        accessibilityLabel={format('This phone. {0}.', [subtitle])}
      />
    </SettingsRows>
  );
}

const styles = StyleSheet.create({ page: { gap: space[3] }, note: { paddingTop: space[3] } });
