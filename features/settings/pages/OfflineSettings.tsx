import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { useSyncPrefsStore } from '@/backend/sync/syncPrefsStore';
import { relativeTime } from '@/localisation/dateTexts';
import { useNow } from '@/localisation/useNow';
import { SettingsRow } from '@/presentation/settings/SettingsRow';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { usePresentation } from '@/presentation/usePresentation';
import { Toggle } from '@/screenkit/forms/Toggle';
import { Note } from '@/screenkit/notices/Note';
import { CountRow } from './CountRow';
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
        <CountRow
          icon="sync"
          label="Waiting to sync"
          count={scanning ? '—' : String(pendingCount)}
        />
        <CountRow
          icon="clock"
          label="Last synced"
          count={lastSyncedAt ? dateText(relativeTime, lastSyncedAt, now) : text('Not yet')}
        />
      </SettingsRows>
      <Note>
        Records stay available offline. Changes made without a connection are sent at the next sync.
      </Note>
    </Page>
  );
}
