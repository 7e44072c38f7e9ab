import { relativeTime } from '@/localisation/dateTexts';
import { useNow } from '@/localisation/useNow';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsGroup, SettingsRows } from '@/presentation/settings/SettingsRows';
import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import type { DeviceSession, DeviceSessions } from '../service/deviceSessions';

type OtherDevicesProps = {
  /** The devices; none while they are read for the first time. */
  result: DeviceSessions | null;
  isReading: boolean;
  onRetry: () => void;
  onSignOut: (session: DeviceSession) => void;
};

/** The phones and browsers besides this one, or why they can't be shown. */
export function OtherDevices({ result, isReading, onRetry, onSignOut }: OtherDevicesProps) {
  const { format } = usePresentation();
  const others = result?.status === 'ok' ? result.sessions.filter(({ current }) => !current) : [];
  if (others.length > 0) {
    return (
      <SettingsRows label={format('Other devices · {0}', [others.length])}>
        {others.map((session) => (
          <DeviceRow key={session.id} session={session} onPress={() => onSignOut(session)} />
        ))}
      </SettingsRows>
    );
  }
  return (
    <>
      <SettingsGroup label="Other devices" />
      {result === null ? (
        <SkeletonList count={2} label="Loading your devices" />
      ) : (
        <Announced>
          <Note icon={result.status === 'ok' ? 'device' : undefined}>{reasonFor(result)}</Note>
        </Announced>
      )}
      {result?.status === 'error' && (
        <Button label="Try Again" variant="secondary" loading={isReading} onPress={onRetry} />
      )}
    </>
  );
}

/** Why no other device is listed, in English. */
function reasonFor(result: DeviceSessions): string {
  if (result.status === 'error') return result.message;
  if (result.status === 'ok') return 'No other devices are signed in to your account.';
  return 'The list of your other devices appears once your ELOM service is updated. You can still sign out every other device now.';
}

function DeviceRow({ session, onPress }: { session: DeviceSession; onPress: () => void }) {
  const { text, format, spoken, dateText } = usePresentation();
  const now = useNow().getTime();
  const device = text(session.device ?? 'Unknown device');
  const active = dateText(relativeTime, session.lastActiveAt, now);
  const subtitle = format('Active {0} · Signed in {1}', [
    active,
    dateText(relativeTime, session.createdAt, now),
  ]);
  return (
    <SettingsRow
      icon="device"
      label={device}
      nativeLabel
      subtitle={subtitle}
      value="Sign Out"
      valueBelow
      accessibilityLabel={spoken(
        `${device}. Active ${active}. Sign out this device.`,
        [device, subtitle, text('Sign Out')].join('. '),
      )}
      onPress={onPress}
    />
  );
}
