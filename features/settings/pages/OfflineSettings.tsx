import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSyncPrefsStore } from '@/backend/sync/syncPrefsStore';
import { relativeTime } from '@/localisation/dateTexts';
import { useNow } from '@/localisation/useNow';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { usePresentation } from '@/presentation/usePresentation';
import { Toggle } from '@/screenkit/forms/Toggle';
import { Note } from '@/screenkit/notices/Note';
import { Count } from './Count';
import { Page } from './Page';
import { useFailureToasts } from './useFailureToasts';

const failureOf = ({ saveError }: { saveError: boolean }) =>
  saveError ? 'Could not save this setting. Please try again.' : null;

export function OfflineSettings() {
  const { text, dateText } = usePresentation();
  const now = useNow().getTime();
  const wifiOnly = useSyncPrefsStore((state) => state.wifiOnly);
  const toggle = useSyncPrefsStore((state) => state.toggle);
  const scanning = useConnectivityStore((state) => state.scanning);
  const pendingCount = useConnectivityStore((state) => state.pendingCount);
  const lastSyncedAt = useConnectivityStore((state) => state.lastSyncedAt);
  useFailureToasts(useSyncPrefsStore, failureOf);

  return (
    <Page title="Offline Data">
      <SettingsRows
        label="Syncing"
        description="ELOM saves every record on this phone first and sends it when it can."
      >
        <SettingsRow
          icon="online"
          label="Sync on Wi-Fi Only"
          subtitle="Wait for Wi-Fi before sending or downloading records"
          trailing={
            <Toggle
              label="Sync on Wi-Fi Only"
              value={wifiOnly}
              onValueChange={() => toggle('wifiOnly')}
            />
          }
        />
      </SettingsRows>
      <SettingsRows label="On this phone">
        <SettingsRow
          icon="sync"
          label="Waiting to sync"
          trailing={<Count>{scanning ? '—' : pendingCount}</Count>}
        />
        <SettingsRow
          icon="clock"
          label="Last synced"
          trailing={
            <Count>
              {lastSyncedAt ? dateText(relativeTime, lastSyncedAt, now) : text('Not yet')}
            </Count>
          }
        />
      </SettingsRows>
      <Note>
        Records stay available offline. Changes made without a connection are sent at the next sync.
      </Note>
    </Page>
  );
}
