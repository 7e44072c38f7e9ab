/*
 * Shows the changes that an upload left set aside and offers to review, requeue or discard them.
 * Counts, kinds and owner come from the connectivity store; both actions change the reviewed
 * records first and then have the store count again, which is what makes the callout shrink or
 * vanish. Requeueing ends by calling the parent's retry, while discarding first passes through a
 * confirmation. One saving state serves both actions, so they share the busy flag and the failure.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { pendingLabel } from '@/domain/sync/pendingTables';
import { Button } from '@/presentation/Button';
import { useKept } from '@/presentation/sheet/useKept';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { type Telling, useSaving } from '@/screenkit/forms/useSaving';
import { Callout, CalloutText } from '@/screenkit/notices/Callout';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useToast } from '@/shell/toasts/toastStore';
import { useConnectivityStore, useIsOffline } from '../connectivity/connectivityStore';
import { discardReviewed, restoreReviewed } from '../sync/review';

const DISCARD_WARNING =
  'These records never reached ELOM. Discarding removes them from this phone for good.';
const DISCARD_FAILED: Telling = {
  message: 'Could not discard the changes',
  description: 'Nothing was removed. Please try again.',
  tone: 'error',
};
const RETURN_FAILED: Telling = {
  message: 'Could not return the changes to the upload queue',
  description: 'They are still set aside on this phone. Please try again.',
  tone: 'error',
};

/** The changes that the server refused, and what the teacher can do about them. */
export function HeldChanges({ onRetry }: { onRetry: () => void }) {
  const { text, format } = usePresentation();
  const router = useRouter();
  const toast = useToast();
  const offline = useIsOffline();
  const { reviewCount, review, syncing, ownerId, refreshPending } = useConnectivityStore();
  const { busy, failure, clearFailure, save } = useSaving();
  const [asksToDiscard, setAsksToDiscard] = useState(false);
  // The modal is rendered outside the check on the count, so its title reads this value. A count
  // of 0 goes in as null, meaning that there is nothing to ask about.
  const askedCount = useKept(reviewCount || null);

  // Does nothing without an owner, since the records are restored for one owner.
  function tryAgain() {
    if (!ownerId) return;
    void save(
      async () => {
        // The order matters: the changes must be back in the queue before the recount and before
        // the retry starts, or the run would not find them. If restoring throws, no retry is
        // started.
        await restoreReviewed(ownerId);
        await refreshPending();
        onRetry();
      },
      () => RETURN_FAILED,
    );
  }

  function askToDiscard() {
    // The failure is shared with Try Again, and the modal shows it. Without this, the question
    // could open with a message left by an earlier attempt.
    clearFailure();
    setAsksToDiscard(true);
  }

  function discard() {
    if (!ownerId) return;
    void save(
      async () => {
        // The question closes only once the records are gone. If discarding throws, the lines
        // below are skipped and the modal stays open with the failure in it.
        await discardReviewed(ownerId);
        setAsksToDiscard(false);
        await refreshPending();
        toast('Changes discarded', {
          description: 'The records as ELOM has them come back with the next sync.',
        });
      },
      () => DISCARD_FAILED,
    );
  }

  // Each kind is translated here, because the joined line is shown with translation turned off.
  // Counts of 3 and 1 give two parts, separated by a comma.
  const kinds = review.map(({ table, count }) => `${count} ${text(pendingLabel(table, count))}`);
  // No action may start during a save or a sync. Try Again also needs a connection, while
  // reviewing and discarding stay possible offline.
  const blocked = busy || syncing;
  return (
    <>
      {reviewCount > 0 && (
        <Callout
          tone="warning"
          icon="sync-error"
          title={format(
            reviewCount === 1 ? '{0} change could not upload' : '{0} changes could not upload',
            [reviewCount],
          )}
          action={
            <View style={styles.actions}>
              <Button
                label="Review Changes"
                variant="ink"
                size="md"
                disabled={blocked}
                onPress={() => router.push('/sync-review')}
              />
              <Button
                label="Try Again"
                variant="secondary"
                size="md"
                loading={busy}
                disabled={blocked || offline}
                onPress={tryAgain}
              />
              <Button
                label="Discard"
                variant="danger-tinted"
                size="md"
                disabled={blocked}
                onPress={askToDiscard}
              />
            </View>
          }
        >
          <CalloutText translate={false}>{kinds.join(', ')}</CalloutText>
          <CalloutText quiet>
            These changes are still saved on this phone. A duplicate student identifier, a record
            conflict or changed access can stop an upload. Open Review Changes to check student
            identifiers before trying again. Your other work can continue to sync.
          </CalloutText>
        </Callout>
      )}
      <ConfirmModal
        visible={asksToDiscard}
        icon="sync-error"
        title={
          askedCount === 1 ? 'Discard 1 change?' : format('Discard {0} changes?', [askedCount])
        }
        message={DISCARD_WARNING}
        failure={failure}
        confirmLabel="Discard Changes"
        onConfirm={discard}
        cancelLabel="Keep Them"
        onCancel={() => setAsksToDiscard(false)}
        busy={busy}
      />
    </>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
});
