import { useState } from 'react';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useNow } from '@/localisation/useNow';
import { usePresentation } from '@/presentation/usePresentation';
import { useAtRiskFlags } from '@/records/flags/useAtRiskFlags';
import { queueAtRiskAlerts } from '../../ledger/queueMessages';
import { DeliveryStep } from '../delivery/DeliveryStep';
import { type Delivery, savedDelivery } from '../delivery/delivery';
import { ComposerFrame, type ComposerStep } from '../frame/ComposerFrame';
import { useComposer } from '../frame/useComposer';
import { AlertReview } from './AlertReview';
import { type AlertDraft, alertProblems, alertRequest, hasChoices } from './alertDraft';
import { ChosenFindings, FindingsStep } from './FindingsStep';

const STEPS: ComposerStep[] = [
  // The findings are a list with a heading of its own.
  { label: 'Findings' },
  {
    label: 'Delivery',
    intro: {
      title: 'How should it be sent?',
      description: 'Choose email, SMS, or both, then set the delivery time.',
    },
  },
  {
    label: 'Review',
    intro: {
      title: 'Review your alert',
      description: 'Check the findings, delivery options and recipient readiness.',
    },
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
  const { format, noun } = usePresentation();
  const now = useNow().getTime();
  const { loading, flags } = useAtRiskFlags(teacherId);
  const [draft, setDraft] = useState<AlertDraft>(() => ({
    flagIds: initialFlagId === null ? [] : [initialFlagId],
    delivery: savedDelivery('alert'),
  }));
  const { flagIds, delivery } = draft;
  const choose = (change: (flagIds: readonly string[]) => readonly string[]) =>
    setDraft((current) => ({ ...current, flagIds: change(current.flagIds) }));
  const deliver = (changed: Partial<Delivery>) =>
    setDraft((current) => ({ ...current, delivery: { ...current.delivery, ...changed } }));

  const openIds = new Set(flags.map(({ id }) => id));
  if (!loading && flagIds.some((id) => !openIds.has(id))) {
    choose((ids) => ids.filter((id) => openIds.has(id)));
  }

  const composer = useComposer({
    messages: 'alerts',
    problems: alertProblems(draft, loading, now),
    request: alertRequest(draft),
    queue: queueAtRiskAlerts,
    failed: 'Alerts could not be queued.',
    question: {
      tone: 'warning',
      title: format(
        noun(
          flagIds.length,
          'Queue {0} parent/guardian alert?',
          'Queue {0} parent/guardian alerts?',
        ),
        [flagIds.length],
      ),
      message:
        'ELOM will verify active consent and opt-out status, then queue only eligible channels. Follow delivery attempts and failures in Messages.',
      primaryLabel: 'Queue Eligible Alerts',
    },
    isDraft: hasChoices(draft),
    onQueued,
  });
  const { step, goTo } = composer;
  // Apart from the other steps, or each tick would draw the page and its list anew.
  const findings = <FindingsStep loading={loading} flags={flags} onChoose={choose} />;

  return (
    <ChosenFindings value={flagIds}>
      <ComposerFrame title="Send Alert" steps={STEPS} composer={composer} onClose={onClose}>
        {step === 0 ? (
          findings
        ) : step === 1 ? (
          <DeliveryStep delivery={delivery} onChange={deliver} />
        ) : (
          <AlertReview draft={draft} onEdit={goTo} />
        )}
      </ComposerFrame>
    </ChosenFindings>
  );
}
