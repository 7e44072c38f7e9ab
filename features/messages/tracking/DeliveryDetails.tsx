import { useRouter } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useConnection } from '@/backend/connectivity/useConnection';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { Sheet } from '@/presentation/sheet/Sheet';
import { useKept } from '@/presentation/sheet/useKept';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { Callout, CalloutText } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { useToast } from '@/shell/toasts/toastStore';
import type { DeliveryRecord, DeliveryStatus } from '../ledger/deliveryRecords';
import { retryDelivery } from '../ledger/queueMessages';
import { sendEditsFirst } from '../ledger/sendEditsFirst';
import { answerInTime, UnclearOutcome } from '../ledger/unclearOutcome';
import { DeliveryReceipt } from './DeliveryReceipt';
import { canRetry } from './deliveryLooks';

type DeliveryDetailsProps = {
  /** The sheet shows while there is one. */
  record: DeliveryRecord | null;
  onDismiss: () => void;
  /** The server may have queued the message again: what is shown of it has to be read anew. */
  onRetried: () => void;
};

const RECONNECT = 'Reconnect to refresh status or request a retry.';

/** The receipt of a message, and the way to have a failed one sent again. */
export function DeliveryDetails({ record, onDismiss, onRetried }: DeliveryDetailsProps) {
  const toast = useToast();
  const isOffline = useConnection() === 'offline';
  const shown = useKept(record);
  const { busy, failure, clearFailure, save } = useSaving();
  /** The message that the teacher is asked about. */
  const [askedFor, setAskedFor] = useState<string | null>(null);

  // Another message is shown, or a refresh has told that this one no longer needs the retry.
  const isSettled = record !== null && (record.id !== askedFor || !canRetry(record));
  if (askedFor !== null && !busy && isSettled) setAskedFor(null);
  const isAsking = record !== null && record.id === askedFor;

  function ask(id: string) {
    clearFailure();
    setAskedFor(id);
  }

  async function requestRetry() {
    if (!record || !canRetry(record) || isOffline) return;
    const isQueued = await save(async () => {
      try {
        await sendEditsFirst({ isReport: record.template !== 'at_risk_alert' });
        await answerInTime(retryDelivery(record.id));
      } catch (reason) {
        if (reason instanceof UnclearOutcome) onRetried();
        throw reason;
      }
    }, 'This message could not be retried. Refresh its status.');
    if (!isQueued) return;
    setAskedFor(null);
    onRetried();
    onDismiss();
    toast('Retry queued. Follow the next attempt in Messages.');
  }

  return (
    <>
      <Sheet
        visible={record !== null && !isAsking}
        title="View Delivery"
        onDismiss={busy ? undefined : onDismiss}
      >
        {shown && (
          <ReceiptBody
            record={shown}
            busy={busy}
            isOffline={isOffline}
            onDismiss={onDismiss}
            onRetry={() => ask(shown.id)}
          />
        )}
      </Sheet>
      <AlertModal
        visible={isAsking}
        tone="info"
        title="Retry this parent/guardian message?"
        message="ELOM will recheck access, consent and retry eligibility before queueing another attempt."
        failure={isOffline && !busy ? RECONNECT : failure}
        primaryLabel="Queue Retry"
        onPrimary={requestRetry}
        secondaryLabel="Keep Reviewing"
        onSecondary={() => setAskedFor(null)}
        busy={busy}
      />
    </>
  );
}

type ReceiptBodyProps = {
  record: DeliveryRecord;
  busy: boolean;
  isOffline: boolean;
  onDismiss: () => void;
  onRetry: () => void;
};

function ReceiptBody({ record, busy, isOffline, onDismiss, onRetry }: ReceiptBodyProps) {
  const { paint, text } = usePresentation();
  const router = useRouter();
  const { height } = useWindowSize();
  const { studentId, lastError } = record;
  const mayRetry = canRetry(record);
  const { line, note } = explain(record);

  return (
    <>
      <ScrollView style={{ maxHeight: height * 0.6 }} contentContainerStyle={styles.content}>
        {lastError && (
          <Callout tone="warning" title="Last Attempt">
            <CalloutText translate={false}>{lastError}</CalloutText>
          </Callout>
        )}
        <DeliveryReceipt record={record} statusLine={line} />
        <Note>{note}</Note>
        {isOffline && <Text style={paint(homeType.body)}>{text(RECONNECT)}</Text>}
      </ScrollView>
      <View style={styles.buttons}>
        {studentId && (
          <Button
            label="View Student Record"
            variant="ink"
            disabled={busy}
            onPress={() => {
              onDismiss();
              router.push(`/students/${studentId}`);
            }}
          />
        )}
        {mayRetry && (
          <Button
            label="Request Retry"
            icon="syncing"
            variant={studentId ? 'secondary' : 'ink'}
            disabled={isOffline || busy}
            onPress={onRetry}
          />
        )}
        {!studentId && !mayRetry && <Button label="Done" variant="secondary" onPress={onDismiss} />}
      </View>
    </>
  );
}

type Explanation = { line: string; note: string };

const WAITING: Explanation = {
  line: 'Waiting for its delivery window',
  note: 'The message is waiting for its scheduled delivery window.',
};

const EXPLANATIONS: Partial<Record<string, Explanation>> = {
  sent: {
    line: 'Provider receipt recorded',
    note: 'The dispatcher recorded a successful provider receipt. This does not confirm that the parent/guardian read the message.',
  },
  failed: {
    line: 'Delivery needs attention',
    note: 'A retry is unavailable. The outcome may need provider review or the attempt limit may have been reached.',
  },
  sending: {
    line: 'Processing this message',
    note: 'The service is processing this message or waiting for the provider receipt. A recipient read or open is not tracked.',
  },
  cancelled: {
    line: 'Delivery stopped',
    note: 'Delivery was stopped. Contact consent, enrollment or eligibility may have changed.',
  },
} satisfies Partial<Record<DeliveryStatus, Explanation>>;

function explain(record: DeliveryRecord): Explanation {
  const explanation = EXPLANATIONS[record.status] ?? WAITING;
  if (!canRetry(record)) return explanation;
  const note =
    'This attempt failed. You can request a retry; the server checks consent and retry eligibility again.';
  return { ...explanation, note };
}

const styles = StyleSheet.create({
  content: { gap: space[4], paddingHorizontal: space[5], paddingBottom: space[4] },
  buttons: { gap: space[2], paddingHorizontal: space[5], paddingTop: space[2] },
});
