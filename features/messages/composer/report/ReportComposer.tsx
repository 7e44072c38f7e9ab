import { useState } from 'react';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useNow } from '@/localisation/useNow';
import { usePresentation } from '@/presentation/usePresentation';
import { queuePeriodReports } from '../../ledger/queueMessages';
import { DeliveryStep } from '../delivery/DeliveryStep';
import { type Delivery, savedDelivery } from '../delivery/delivery';
import { ComposerFrame, type ComposerStep } from '../frame/ComposerFrame';
import { useComposer } from '../frame/useComposer';
import { ContentStep } from './ContentStep';
import { RecipientsStep } from './RecipientsStep';
import { ReportReview } from './ReportReview';
import {
  followClasses,
  gradingSystemOf,
  hasChoices,
  newReportDraft,
  periodOf,
  periodTextOf,
  type ReportDraft,
  reportProblems,
  reportRequest,
} from './reportDraft';
import { useReportClasses } from './useReportClasses';

const STEPS: ComposerStep[] = [
  {
    label: 'Recipients',
    intro: {
      title: 'Who should receive the report?',
      description: 'Choose a class or include all available classes.',
      art: 'reports',
    },
  },
  {
    label: 'Report',
    intro: {
      title: 'What should the report include?',
      description: 'Choose the period and the recorded evidence to share.',
    },
  },
  {
    label: 'Delivery',
    intro: {
      title: 'How should it be sent?',
      description: 'Choose email, SMS, or both, then set the delivery time.',
      art: 'messages',
    },
  },
  {
    label: 'Review',
    intro: {
      title: 'Review your report',
      description: 'Check your selections and recipient readiness before queueing.',
    },
  },
];

type ReportComposerProps = {
  teacherId: string | null;
  onQueued: (summary: QueueSummary) => void;
  onClose: () => void;
};

/** Sends the parents of a class, or of all classes, the report of a grading period. */
export function ReportComposer({ teacherId, onQueued, onClose }: ReportComposerProps) {
  const { format, text } = usePresentation();
  const now = useNow().getTime();
  const [draft, setDraft] = useState(() => newReportDraft(savedDelivery('report')));
  const list = useReportClasses(teacherId, periodOf(draft), gradingSystemOf(draft));
  const change = (changed: Partial<ReportDraft>) =>
    setDraft((current) => ({ ...current, ...changed }));
  const deliver = (changed: Partial<Delivery>) =>
    setDraft((current) => ({ ...current, delivery: { ...current.delivery, ...changed } }));

  const followed = followClasses(draft, list);
  if (followed !== draft) setDraft(followed);

  const composer = useComposer({
    messages: 'reports',
    problems: reportProblems(draft, list, now),
    request: reportRequest(draft, list.classes),
    queue: queuePeriodReports,
    failed: 'Reports could not be queued.',
    question: {
      tone: 'info',
      title: format('Queue {0} reports?', [text(periodTextOf(draft))]),
      message:
        "ELOM will verify each parent/guardian contact's consent, opt-out status, and selected channel before queueing.",
      primaryLabel: 'Queue Eligible Reports',
    },
    isDraft: hasChoices(draft),
    onQueued,
  });
  const { step, goTo } = composer;

  return (
    <ComposerFrame title="Send Report" steps={STEPS} composer={composer} onClose={onClose}>
      {step === 0 ? (
        <RecipientsStep draft={draft} list={list} onChange={change} />
      ) : step === 1 ? (
        <ContentStep draft={draft} list={list} onChange={change} onEditClasses={() => goTo(0)} />
      ) : step === 2 ? (
        <DeliveryStep delivery={draft.delivery} onChange={deliver} />
      ) : (
        <ReportReview draft={draft} classes={list.classes} onEdit={goTo} />
      )}
    </ComposerFrame>
  );
}
