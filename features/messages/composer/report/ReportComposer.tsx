import { useState } from 'react';
import { useConnection } from '@/backend/connectivity/useConnection';
import type { QueueSummary } from '@/domain/messages/queueRequests';
import { useNow } from '@/localisation/useNow';
import { usePresentation } from '@/presentation/usePresentation';
import { queuePeriodReports } from '../../ledger/queueMessages';
import { DeliveryStep } from '../delivery/DeliveryStep';
import { savedDelivery } from '../delivery/delivery';
import { ComposerFrame } from '../frame/ComposerFrame';
import { reviewNote } from '../frame/reviewNote';
import { useQueueing } from '../frame/useQueueing';
import { useSteps } from '../frame/useSteps';
import { ContentStep } from './ContentStep';
import { RecipientsStep } from './RecipientsStep';
import { ReportReview } from './ReportReview';
import {
  gradingSystemOf,
  hasChoices,
  kindOf,
  newReportDraft,
  periodOf,
  periodTextOf,
  type ReportDraft,
  reportProblems,
  reportRequest,
} from './reportDraft';
import { useReportClasses } from './useReportClasses';

const STEPS = [
  { label: 'Recipients' },
  { label: 'Report' },
  { label: 'Delivery' },
  { label: 'Review' },
];
const REVIEW = STEPS.length - 1;

const INTROS = [
  {
    title: 'Who should receive the report?',
    description: 'Choose a class or include all available classes.',
    art: 'reports',
  },
  {
    title: 'What should the report include?',
    description: 'Choose the period and the recorded evidence to share.',
  },
  {
    title: 'How should it be sent?',
    description: 'Choose email, SMS, or both, then set the delivery time.',
    art: 'messages',
  },
  {
    title: 'Review your report',
    description: 'Check your selections and recipient readiness before queueing.',
  },
] as const;

type ReportComposerProps = {
  teacherId: string | null;
  onQueued: (summary: QueueSummary) => void;
  onClose: () => void;
};

/** Sends the parents of a class, or of all classes, the report of a grading period. */
export function ReportComposer({ teacherId, onQueued, onClose }: ReportComposerProps) {
  const { format, text } = usePresentation();
  const isOffline = useConnection() === 'offline';
  const now = useNow().getTime();
  const [draft, setDraft] = useState(() => newReportDraft(savedDelivery('report')));
  const gradingSystem = gradingSystemOf(draft);
  const list = useReportClasses(teacherId, periodOf(draft), gradingSystem);
  const problems = reportProblems(draft, list, now);
  const steps = useSteps(problems.map((problem) => problem === null));
  const change = (changed: Partial<ReportDraft>) =>
    setDraft((current) => ({ ...current, ...changed }));

  const [offered] = list.availableGradingSystems;
  if (offered && !list.availableGradingSystems.includes(gradingSystem)) {
    setDraft({ ...draft, kind: kindOf(offered), classId: null });
  }

  const [recipients, content] = problems;
  const queueing = useQueueing({
    request: reportRequest(draft, list.classes),
    mayQueue: !isOffline && !recipients && !content && (draft.delivery.email || draft.delivery.sms),
    queue: queuePeriodReports,
    failed: 'Reports could not be queued.',
    question: {
      tone: 'info',
      title: format('Queue {0} reports?', [text(periodTextOf(draft))]),
      message:
        "ELOM will verify each parent/guardian contact's consent, opt-out status, and selected channel before queueing.",
      primaryLabel: 'Queue Eligible Reports',
    },
    isDraft: steps.reached > 0 || hasChoices(draft),
    onQueued,
  });

  const isReview = steps.step === REVIEW;
  const isIncomplete = problems.some((problem) => problem !== null);
  return (
    <>
      <ComposerFrame
        title="Send Report"
        labels={STEPS}
        steps={steps}
        intro={INTROS[steps.step]}
        onClose={onClose}
        onContinue={() => (isReview ? queueing.ask() : steps.goTo(steps.step + 1))}
        disabled={isReview ? isOffline || isIncomplete : problems[steps.step] !== null}
        busy={queueing.busy}
        note={
          isReview
            ? reviewNote({ isOffline, isIncomplete, messages: 'reports' })
            : (problems[steps.step] ?? null)
        }
      >
        {steps.step === 0 && <RecipientsStep draft={draft} list={list} onChange={change} />}
        {steps.step === 1 && <ContentStep draft={draft} list={list} onChange={change} />}
        {steps.step === 2 && (
          <DeliveryStep
            delivery={draft.delivery}
            onChange={(changed) => change({ delivery: { ...draft.delivery, ...changed } })}
          />
        )}
        {isReview && <ReportReview draft={draft} classes={list.classes} onEdit={steps.goTo} />}
      </ComposerFrame>
      {queueing.questions}
    </>
  );
}
