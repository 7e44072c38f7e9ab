import { useRouter } from 'expo-router';
import { useState } from 'react';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useLater } from '@/screenkit/page/useLater';
import { AlertModal, type AlertModalProps } from '@/screenkit/questions/AlertModal';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { sendEditsFirst } from '../../ledger/sendEditsFirst';
import { answerInTime, UnclearOutcome } from '../../ledger/unclearOutcome';

export type QueueingOptions<Request> = {
  /** What the last step shows, and what is sent. */
  request: Request;
  /** Whether it is complete. A time that has passed is left to the call, which refuses it. */
  mayQueue: boolean;
  queue: (request: Request) => Promise<QueueSummary>;
  /** Stands in for a failure without words of its own. */
  failed: string;
  question: Pick<AlertModalProps, 'tone' | 'title' | 'message' | 'primaryLabel'>;
  /** The messages tell what the records say of each learner. */
  isReport: boolean;
  /** The draft holds choices that the teacher would miss. */
  isDraft: boolean;
  onQueued: (summary: QueueSummary) => void;
};

const DISCARD = {
  tone: 'warning',
  title: 'Discard this message draft?',
  message: 'Your selections will be cleared. No message has been queued.',
  primaryLabel: 'Discard Draft',
} as const;

const OUTCOME_UNKNOWN = { ...DISCARD, message: 'Your selections will be cleared.' } as const;

/** Asks a last time, has the server queue the messages once, and guards the draft until then. */
export function useQueueing<Request>({
  request,
  mayQueue,
  queue,
  failed,
  question,
  isReport,
  isDraft,
  onQueued,
}: QueueingOptions<Request>) {
  const router = useRouter();
  const { busy, failure, clearFailure, save } = useSaving();
  /** What the open question is about. */
  const [asked, setAsked] = useState<string | null>(null);
  /** The messages may be queued already. Until the teacher has looked, nothing is sent again. */
  const [isUnclear, setUnclear] = useState(false);
  // To guard the way out takes a slow phone a moment, which the first choice needn't wait for.
  const wasDraft = useLater(isDraft);
  const isGuarded = isDraft && wasDraft;
  const guard = useUnsavedChanges(isGuarded, busy, isUnclear ? OUTCOME_UNKNOWN : DISCARD);

  const shown = JSON.stringify(request);
  // A sync has changed what would be sent: the teacher reviews it again first.
  if (asked !== null && asked !== shown && !busy) setAsked(null);

  function ask() {
    if (busy) return;
    if (!isUnclear) clearFailure();
    setAsked(shown);
  }

  function send() {
    if (!mayQueue) {
      setAsked(null);
      return;
    }
    void save(async () => {
      try {
        await sendEditsFirst({ isReport });
        const summary = await answerInTime(queue(request));
        guard.allowExit();
        setAsked(null);
        onQueued(summary);
        return 'left';
      } catch (reason) {
        setUnclear(reason instanceof UnclearOutcome);
        throw reason;
      }
    }, failed);
  }

  function lookAtMessages() {
    setAsked(null);
    setUnclear(false);
    router.push('/messages');
  }

  return {
    busy,
    ask,
    questions: (
      <>
        <AlertModal
          {...question}
          visible={asked !== null}
          failure={failure}
          busy={busy}
          primaryLabel={isUnclear ? 'View Messages' : question.primaryLabel}
          onPrimary={isUnclear ? lookAtMessages : send}
          secondaryLabel="Keep Reviewing"
          onSecondary={() => setAsked(null)}
        />
        {guard.confirmation}
      </>
    ),
  };
}
