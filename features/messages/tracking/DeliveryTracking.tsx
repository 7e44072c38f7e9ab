/*
 * Shows the ledger's messages as a list under a summary, and opens one of them as a receipt. The
 * open message is held by id only: a press on a card or a new requested id sets it, and the record
 * is looked up again on each render. The ledger's own records come first, and the server is asked
 * only for an id that is not among them. Until such a record arrives, a placeholder in the list
 * header shows the progress or the error.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { localizedDateFormat } from '@/localisation/locale';
import { useNow } from '@/localisation/useNow';
import { Button } from '@/presentation/Button';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { Callout } from '@/screenkit/notices/Callout';
import { ScreenLargeTitle } from '@/screenkit/page/ScreenLargeTitle';
import { ScreenList } from '@/screenkit/page/ScreenList';
import type { usePullScroll } from '@/screenkit/refresh/usePullRefresh';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import type { useDeliveryLedger } from '../ledger/useDeliveryLedger';
import { DeliveryCard } from './DeliveryCard';
import { DeliveryDetails } from './DeliveryDetails';
import { DeliverySummary } from './DeliverySummary';
import { useDeliveryReceipt } from './useDeliveryReceipt';

type Ledger = ReturnType<typeof useDeliveryLedger>;

type DeliveryTrackingProps = {
  ledger: Ledger;
  pullScroll: ReturnType<typeof usePullScroll>;
  onLoadMore: () => void;
  /** The message that the address asks for. */
  requestedDeliveryId: string | null;
  onTargetDismiss: () => void;
};

/** The messages of the workspace, newest first, and the receipt of the one that is open. */
export function DeliveryTracking(props: DeliveryTrackingProps) {
  const { ledger, pullScroll, onLoadMore, requestedDeliveryId, onTargetDismiss } = props;
  const { records, loading, hasOlder } = ledger;
  const { bottom } = useSafeAreaInsets();
  // Taken once for each render, so that the cards measure from the same instant.
  const now = useNow().getTime();

  const [targetId, setTargetId] = useState(requestedDeliveryId);
  // Remembers the last id that came in through the props, apart from the one that is open.
  // Comparing the prop with targetId instead would undo a press on another card, or open a receipt
  // again just after it was dismissed.
  const [lastRequestedId, setLastRequestedId] = useState(requestedDeliveryId);
  // Setting state during render makes React render again at once, before the children are drawn,
  // so the receipt of the earlier request does not flash up as it would with an effect. The
  // comparison ends the loop after one pass.
  if (requestedDeliveryId !== lastRequestedId) {
    setLastRequestedId(requestedDeliveryId);
    setTargetId(requestedDeliveryId);
  }
  const listed = records.find(({ id }) => id === targetId) ?? null;
  // A listed message passes null, which keeps the hook idle. If the message is not in the list,
  // for instance because it is older than what is loaded, its id is read from the server.
  const receipt = useDeliveryReceipt(listed ? null : targetId);
  const target = listed ?? receipt.record;
  // Stays true after a failed read as well, since there is still no record. The placeholder then
  // changes from a skeleton to the error, and goes once the target is dismissed or found.
  const isOpening = targetId !== null && target === null;

  // Clears the local id and tells the owner too, who holds the requested id.
  function dismissTarget() {
    setTargetId(null);
    onTargetDismiss();
  }
  // During loading the list is given no rows, so that NoDeliveries can draw its skeletons. While a
  // receipt is opening, the empty state is left out, as the header already has a placeholder.
  return (
    <>
      <ScreenList
        data={loading ? [] : records}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <DeliveryCard record={item} now={now} onPress={setTargetId} />}
        gap={space[3]}
        inSight={10}
        maxToRenderPerBatch={10}
        onScroll={pullScroll.onScroll}
        contentContainerStyle={{ paddingBottom: bottom + space[24] }}
        ListHeaderComponent={
          <View style={styles.head}>
            <ScreenLargeTitle />
            {isOpening && <ReceiptPlaceholder receipt={receipt} onDismiss={dismissTarget} />}
            {(records.length > 0 || (loading && targetId === null)) && <Summary ledger={ledger} />}
          </View>
        }
        ListEmptyComponent={isOpening ? null : <NoDeliveries ledger={ledger} />}
        ListFooterComponent={
          hasOlder ? (
            <Button
              label="Load Older Messages"
              variant="secondary"
              disabled={ledger.refreshing || ledger.connection === 'offline'}
              onPress={onLoadMore}
              containerStyle={styles.older}
            />
          ) : null
        }
      />
      <DeliveryDetails
        record={target}
        onDismiss={dismissTarget}
        onRetried={() => {
          // The open record may come from either source, so both are read again. For a listed
          // message the receipt hook has no id and its retry does nothing; for any other, the
          // record is null during the new read and the placeholder takes its place.
          receipt.retry();
          void ledger.refresh();
        }}
      />
    </>
  );
}

const TIME = localizedDateFormat({ hour: 'numeric', minute: '2-digit' });

/**
 * Counts the loaded records only, with hasOlder saying that there may be more. After an error the
 * records may still be listed, but their counts are no longer called verified and show as dashes.
 */
function Summary({ ledger }: { ledger: Ledger }) {
  const { format, dateText } = usePresentation();
  const { records, loading, error, refreshedAt, hasOlder } = ledger;
  // Matches statuses exactly, so 'cancelled' or one unknown here adds to the total and to none of
  // the three counts.
  const count = (...statuses: string[]) =>
    records.filter(({ status }) => statuses.includes(status)).length;
  return (
    <SkeletonGroup label="Loading delivery records" loading={loading}>
      <DeliverySummary
        verified={!loading && error === null}
        total={records.length}
        sent={count('sent')}
        inProgress={count('pending', 'sending')}
        failed={count('failed')}
        updated={
          refreshedAt === null
            ? null
            : format('Updated {0}', [dateText(TIME.format, new Date(refreshedAt))])
        }
        capped={hasOlder}
      />
    </SkeletonGroup>
  );
}

type ReceiptPlaceholderProps = {
  receipt: ReturnType<typeof useDeliveryReceipt>;
  onDismiss: () => void;
};

/** Stands in the page until the receipt that was asked for can open. */
function ReceiptPlaceholder({ receipt, onDismiss }: ReceiptPlaceholderProps) {
  // No error means that the read is still under way, because the parent draws this only while the
  // record is missing.
  if (receipt.error === null) {
    return <SkeletonList variant="delivery" count={1} label="Opening delivery receipt" />;
  }
  return (
    <Callout
      tone="warning"
      title="Delivery unavailable"
      onDismiss={onDismiss}
      action={<Button label="Try Again" variant="ink" size="md" onPress={receipt.retry} />}
    >
      {receipt.error}
    </Callout>
  );
}

function NoDeliveries({ ledger: { loading, error, refreshedAt } }: { ledger: Ledger }) {
  if (loading)
    return <SkeletonList variant="delivery" count={4} label="Loading delivery records" />;
  // The invitation to pull down is for a history that has never been read. Once refreshedAt is
  // set, a later error does not change what an empty list says.
  return error !== null && refreshedAt === null ? (
    <EmptyState
      placement="screen"
      illustration="messages"
      title="Delivery history"
      body="Pull down to load delivery history."
    />
  ) : (
    <EmptyState
      placement="screen"
      illustration="messages"
      title="No delivery records yet"
      body="Use Send Message to prepare a report or an alert. Queued messages appear here."
    />
  );
}

const styles = StyleSheet.create({
  head: { gap: space[4], paddingBottom: space[4] },
  older: { marginTop: space[4] },
});
