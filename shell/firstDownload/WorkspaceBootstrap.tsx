import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useConnectivityStore, useIsOffline } from '@/backend/connectivity/connectivityStore';
import { SyncPreferencesSheet } from '@/backend/screens/SyncPreferencesSheet';
import { useNow } from '@/localisation/useNow';
import { WorkspaceBootstrapView } from './WorkspaceBootstrapView';
import {
  bootstrapRetryDelay,
  workspaceBootstrapPresentation,
} from './workspaceBootstrapPresentation';

/** Covers the app until the phone holds the account's records. Automatic sync downloads them. */
export function WorkspaceBootstrap() {
  const router = useRouter();
  const [showsPreferences, setShowsPreferences] = useState(false);
  const offline = useIsOffline();
  const syncing = useConnectivityStore((state) => state.syncing);
  const scanning = useConnectivityStore((state) => state.scanning);
  const outcome = useConnectivityStore((state) => state.lastOutcome);
  const progress = useConnectivityStore((state) => state.progress);
  const scanError = useConnectivityStore((state) => state.scanError);
  const retryAt = useConnectivityStore((state) => state.retryAt);
  const sync = useConnectivityStore((state) => state.sync);
  const now = useNow(retryAt === null ? 60_000 : 1000);

  return (
    <>
      <WorkspaceBootstrapView
        state={workspaceBootstrapPresentation({
          offline,
          syncing,
          scanning,
          outcome,
          progress,
          scanError,
        })}
        retrySeconds={bootstrapRetryDelay(retryAt, now.getTime())}
        onRetry={() => void sync()}
        onPreferences={() => setShowsPreferences(true)}
        onSignIn={() => router.push('/sync-account')}
      />
      <SyncPreferencesSheet
        visible={showsPreferences}
        onDismiss={() => setShowsPreferences(false)}
      />
    </>
  );
}
