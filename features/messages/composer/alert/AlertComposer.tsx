import { useState } from 'react';
import { useConnection } from '@/backend/connectivity/useConnection';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useAtRiskFlags } from '@/features/reports/flags/useAtRiskFlags';
import { useNow } from '@/localisation/useNow';
import { usePresentation } from '@/presentation/usePresentation';
import { Note } from '@/screenkit/notices/Note';
import { queueAtRiskAlerts } from '../../ledger/queueMessages';
import { DeliveryReview, DeliveryStep } from '../delivery/DeliveryStep';
import { channelsOf, savedDelivery } from '../delivery/delivery';
import { GuardianAudience } from '../delivery/GuardianAudience';
import { ComposerFrame } from '../frame/ComposerFrame';
import { ReviewRow, ReviewRows } from '../frame/composerRows';
import { reviewNote } from '../frame/reviewNote';
import { useQueueing } from '../frame/useQueueing';
import { useSteps } from '../frame/useSteps';
import { type AlertDraft, alertProblems, alertRequest, hasChoices } from './alertDraft';
import { FindingsStep } from './FindingsStep';

const STEPS = [{ label: 'Findings' }, { label: 'Delivery' }, { label: 'Review' }];
const REVIEW = STEPS.length - 1;

/** The findings are a list with a heading of its own. */
const INTROS = [
  undefined,
  {
    title: 'How should it be sent?',
    description: 'Choose email, SMS, or both, then set the delivery time.',
  },
  {
    title: 'Review your alert',
    description: 'Check the findings, delivery options and recipient readiness.',
  },
];

type AlertComposerProps = {
  teacherId: string | null;
  /** A finding that is chosen from the start. */
  initialFlagId: string | null;
  onQueued: (summary: QueueSummary) => void;
  onClose: () => void;
};

/** Tells parents what lies behind the open findings about their children. */
export function AlertComposer({ teacherId, initialFlagId, onQueued, onClose }: AlertComposerProps) {
  const { format } = usePresentation();
  const isOffline = useConnection() === 'offline';
  const now = useNow().getTime();
  const { loading, flags } = useAtRiskFlags(teacherId);
  const [draft, setDraft] = useState<AlertDraft>(() => ({
    flagIds: initialFlagId === null ? [] : [initialFlagId],
    delivery: savedDelivery('alert'),
  }));
  const { flagIds, delivery } = draft;
  const problems = alertProblems(draft, loading, now);
  const steps = useSteps(problems.map((problem) => problem === null));

  const openIds = new Set(flags.map(({ id }) => id));
  if (!loading && flagIds.some((id) => !openIds.has(id))) {
    setDraft({ ...draft, flagIds: flagIds.filter((id) => openIds.has(id)) });
  }

  const queueing = useQueueing({
    request: alertRequest(draft),
    mayQueue: !isOffline && !problems[0] && (delivery.email || delivery.sms),
    queue: queueAtRiskAlerts,
    failed: 'Alerts could not be queued.',
    question: {
      tone: 'warning',
      title: format('Queue {0} parent/guardian alerts?', [flagIds.length]),
      message:
        'ELOM will verify active consent and opt-out status, then queue only eligible channels. Follow delivery attempts and failures in Messages.',
      primaryLabel: 'Queue Eligible Alerts',
    },
    isDraft: steps.reached > 0 || hasChoices(draft),
    onQueued,
  });

  const isReview = steps.step === REVIEW;
  const isIncomplete = problems.some((problem) => problem !== null);
  return (
    <>
      <ComposerFrame
        title="Send Alert"
        labels={STEPS}
        steps={steps}
        intro={INTROS[steps.step]}
        onClose={onClose}
        onContinue={() => (isReview ? queueing.ask() : steps.goTo(steps.step + 1))}
        disabled={isReview ? isOffline || isIncomplete : problems[steps.step] !== null}
        busy={queueing.busy}
        note={
          isReview
            ? reviewNote({ isOffline, isIncomplete, messages: 'alerts' })
            : (problems[steps.step] ?? null)
        }
      >
        {steps.step === 0 && (
          <FindingsStep
            loading={loading}
            flags={flags}
            selected={flagIds}
            onSelect={(change) =>
              setDraft((current) => ({ ...current, flagIds: change(current.flagIds) }))
            }
          />
        )}
        {steps.step === 1 && (
          <DeliveryStep
            delivery={delivery}
            onChange={(changed) =>
              setDraft((current) => ({
                ...current,
                delivery: { ...current.delivery, ...changed },
              }))
            }
          />
        )}
        {isReview && (
          <>
            <ReviewRows>
              <ReviewRow
                label="Open Findings"
                value={format('{0} selected', [flagIds.length])}
                onEdit={() => steps.goTo(0)}
              />
              <DeliveryReview delivery={delivery} onEdit={() => steps.goTo(1)} />
            </ReviewRows>
            <GuardianAudience
              classIds={[]}
              flagIds={flagIds}
              channels={channelsOf(delivery)}
              draftMode="alert"
            />
            <Note title="Evidence-Based Alerts">
              Each alert includes the recorded attendance or grade evidence. Contacts and consent
              are checked before queueing.
            </Note>
          </>
        )}
      </ComposerFrame>
      {queueing.questions}
    </>
  );
}
