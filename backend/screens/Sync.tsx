/*
 * Builds the sync screen from the connectivity store: one summary state drives the heading and its
 * main button, and the sections below show progress, trouble, waiting and held changes, and
 * history. The counts are refreshed when the screen mounts. The main button and the retry of held
 * changes go through the same sync function, which reports the end of a run by toast only where
 * the heading doesn't suffice. Preferences open from the header, or from a button while the Wi-Fi
 * rule holds a sync back.
 */
import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type SyncSummaryState, syncSummaryState } from '@/domain/sync/syncSummary';
import { relativeTime } from '@/localisation/dateTexts';
import { useNow } from '@/localisation/useNow';
import { useScreenFocus } from '@/platform/screenFocus';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { HeaderButton } from '@/screenkit/headers/HeaderButton';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useToast } from '@/shell/toasts/toastStore';
import { useConnectivityStore, useIsOffline } from '../connectivity/connectivityStore';
import { CONNECTION_ICON, CONNECTION_LABEL, useConnection } from '../connectivity/useConnection';
import { useSyncPrefsStore } from '../sync/syncPrefsStore';
import { HeldChanges } from './HeldChanges';
import { showReviewToast } from './reviewToast';
import { SavedChanges } from './SavedChanges';
import { SyncHeading } from './SyncHeading';
import { SyncHistory } from './SyncHistory';
import { SyncPreferencesSheet } from './SyncPreferencesSheet';
import { SyncStages } from './SyncStages';
import { SyncTrouble } from './SyncTrouble';

const MINUTE_MS = 60_000;

/** Shows how the phone's records stand with the server, and lets the teacher steer. */
export function Sync() {
  const { text, format, dateText } = usePresentation();
  const back = useBackOr();
  // One reading of the time serves both the "last synced" text and the minutes to the next retry,
  // so the two agree.
  const now = useNow().getTime();
  // Subscribes to the whole store, as the summary below takes all of its fields. Each change in
  // the store renders the screen again.
  const connectivity = useConnectivityStore();
  const { scanning, syncing, scanError, lastOutcome, lastSyncedAt, progress } = connectivity;
  const { refreshPending, quarantinedCount, pendingCount } = connectivity;
  const offline = useIsOffline();
  const connection = useConnection();
  const wifiOnly = useSyncPrefsStore((preferences) => preferences.wifiOnly);
  const [showsPreferences, setShowsPreferences] = useState(false);
  const syncNow = useSyncNow();

  // An effect may return only a clean-up function or nothing; void drops the promise that the
  // refresh returns.
  useEffect(() => void refreshPending(), [refreshPending]);

  // The store's fields are spread first, so the three values read by their own hooks win if a name
  // occurs twice.
  const state = syncSummaryState({ ...connectivity, offline, connection, wifiOnly });
  // An outcome of any other kind is no trouble to report. The trouble section also waits until no
  // run is under way, so an old failure isn't shown beside new progress.
  const failure = lastOutcome?.status === 'failed' ? lastOutcome : null;
  // After a failed scan the count is as unknown as during one. The heading then gets null instead
  // of a number that may be out of date, and the rows of saved changes are disabled.
  const isUncounted = scanning || scanError !== null;
  // Used only while no sync time is stored; during a scan it avoids claiming that there was never
  // a sync.
  const neverSynced = scanning ? text('Checking…') : text('Not yet');

  return (
    <Screen
      header={
        <ScreenHeader
          title={text('Sync')}
          subtitle={text('All workspaces on this device')}
          barSubtitle=""
          onBack={back}
          trailing={
            <HeaderButton
              icon="settings"
              label="Sync Preferences"
              onPress={() => setShowsPreferences(true)}
            />
          }
        />
      }
    >
      <View style={styles.page}>
        <SyncHeading
          state={state}
          pending={isUncounted ? null : pendingCount}
          lastSynced={
            lastSyncedAt === null ? neverSynced : dateText(relativeTime, lastSyncedAt, now)
          }
          connection={text(CONNECTION_LABEL[connection])}
        >
          <SyncActions
            state={state}
            waitsForWifi={wifiOnly && connection !== 'wifi'}
            now={now}
            onSync={syncNow}
            onPreferences={() => setShowsPreferences(true)}
          />
        </SyncHeading>
        {syncing && progress && <SyncStages progress={progress} />}
        {!syncing && (scanError || failure) && (
          <SyncTrouble
            scanError={scanError}
            failure={failure}
            onCheckAgain={() => void refreshPending()}
          />
        )}
        <SavedChanges pending={connectivity.pending} checking={isUncounted} />
        {quarantinedCount > 0 && (
          <Callout
            tone="warning"
            icon="privacy"
            title={format('{0} changes awaiting access', [quarantinedCount])}
          >
            Held edits are separate from the upload queue. They stay privately on this device for up
            to 30 days and can return when class access is restored. Contact your administrator
            before that period ends.
          </Callout>
        )}
        <HeldChanges onRetry={() => void syncNow()} />
        <SyncHistory history={connectivity.history} hasError={connectivity.historyError} />
        <Note icon={CONNECTION_ICON[connection]}>
          Only records your account can access are downloaded. Sync uses every workspace you belong
          to, regardless of the workspace or school year you are viewing.
        </Note>
      </View>
      <SyncPreferencesSheet
        visible={showsPreferences}
        onDismiss={() => setShowsPreferences(false)}
      />
    </Screen>
  );
}

/** Starts a run, or joins the running one, and tells how it ended where the heading can't. */
function useSyncNow() {
  const toast = useToast();
  const { format } = usePresentation();
  const screen = useScreenFocus();
  return async () => {
    // Read from the store at the time of the press, not from the render that made this function.
    const outcome = await useConnectivityStore.getState().sync();
    // Read again after the wait, because the run itself changes these counts.
    const { reviewCount, pendingCount } = useConnectivityStore.getState();
    // Held changes come first, even with the screen in view: a run can succeed and still have set
    // some aside. The return keeps a second toast from claiming that all is complete.
    if (outcome.status === 'synced' && (outcome.setAside || reviewCount > 0)) {
      showReviewToast();
      return;
    }
    // Asked after the run, so what counts is where the teacher is now. On this screen the heading
    // already tells the result; elsewhere a toast does, for the offline and synced outcomes.
    if (screen.isFocused()) return;
    if (outcome.status === 'offline') {
      toast('No internet connection', {
        tone: 'offline',
        description: 'Your changes stay on this device.',
      });
    } else if (outcome.status === 'synced') {
      // Changes still pending after a successful run are announced as waiting for the next one.
      // With 2 of them the text names 2; with none it says that no uploads wait.
      toast('Sync complete', {
        tone: 'success',
        description:
          pendingCount > 0
            ? format('{0} new changes are waiting for the next sync.', [pendingCount])
            : 'No uploads are waiting on this device.',
      });
    }
  };
}

type SyncActionsProps = {
  state: SyncSummaryState;
  /**
   * The teacher allows only Wi-Fi and the phone isn't on it. This is true without any connection
   * too, so the button for changing the preference also checks for offline.
   */
  waitsForWifi: boolean;
  /**
   * In milliseconds, like the retry time it is subtracted from.
   */
  now: number;
  onSync: () => void;
  onPreferences: () => void;
};

function SyncActions({ state, waitsForWifi, now, onSync, onPreferences }: SyncActionsProps) {
  const { paint, format } = usePresentation();
  const router = useRouter();
  const offline = useIsOffline();
  const { syncing, scanning, retryAt } = useConnectivityStore();
  // Signed out, the same button leads to the account page instead of starting a run. The Wi-Fi
  // rule therefore doesn't disable it, though being offline or scanning does.
  const isSignedOut = state === 'signed-out';
  // The order decides: a run under way hides the other labels, and the need to sign in comes
  // before a failed run.
  const label = syncing
    ? 'Syncing…'
    : isSignedOut
      ? 'Sign In To Sync'
      : state === 'failed'
        ? 'Retry Sync'
        : 'Sync Now';
  // The minutes are rounded up and never fall below 1: with 90,000 ms left the text says 2, and
  // once the retry time has passed it still says 1. The line is hidden during a run and while
  // offline.
  return (
    <>
      <Button
        label={label}
        variant="ink"
        icon={isSignedOut ? 'privacy' : 'sync'}
        loading={syncing}
        disabled={offline || scanning || (waitsForWifi && !isSignedOut)}
        onPress={isSignedOut ? () => router.push('/sync-account') : onSync}
      />
      {waitsForWifi && !offline && (
        <Button label="Change Connection Preference" variant="secondary" onPress={onPreferences} />
      )}
      {retryAt !== null && !syncing && !offline && (
        <Announced>
          <Text style={paint(homeType.body)}>
            {format('Automatic retry in about {0} min. You can retry now.', [
              Math.max(1, Math.ceil((retryAt - now) / MINUTE_MS)),
            ])}
          </Text>
        </Announced>
      )}
    </>
  );
}

const styles = StyleSheet.create({ page: { gap: space[6] } });
