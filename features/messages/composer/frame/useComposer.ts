import { useConnection } from '@/backend/connectivity/useConnection';
import { TIME_PASSED } from '@/domain/messages/deliveryTime';
import { type QueueingOptions, useQueueing } from './useQueueing';
import { useSteps } from './useSteps';

type ComposerOptions<Request> = Omit<QueueingOptions<Request>, 'mayQueue' | 'isReport'> & {
  messages: 'reports' | 'alerts';
  /** What each step before the review lacks, in English; null where nothing does. */
  problems: readonly (string | null)[];
};

/** A message on its way through the steps of a wizard, up to the last press on its review. */
export function useComposer<Request>({
  messages,
  problems,
  isDraft,
  ...queueing
}: ComposerOptions<Request>) {
  const isOffline = useConnection() === 'offline';
  const firstProblem = problems.findIndex((problem) => problem !== null);
  const isComplete = firstProblem === -1;
  const { step, reached, isForward, goTo } = useSteps(isComplete ? problems.length : firstProblem);
  const { ask, busy, questions } = useQueueing({
    ...queueing,
    isReport: messages === 'reports',
    isDraft: isDraft || reached > 0,
    // A time that has passed is left to the call, which refuses it.
    mayQueue:
      !isOffline && problems.every((problem) => problem === null || problem === TIME_PASSED),
  });

  const isReview = step === problems.length;
  const goOn = () => goTo(step + 1);
  return {
    step,
    reached,
    isForward,
    goTo,
    busy,
    questions,
    /** Why it doesn't go on from here, in English; null when it does. */
    obstacle: isReview
      ? reviewObstacle({ isOffline, isComplete, messages })
      : (problems[step] ?? null),
    onContinue: isReview ? ask : goOn,
  };
}

export type Composer = ReturnType<typeof useComposer>;

type ReviewState = Pick<ComposerOptions<unknown>, 'messages'> & {
  isOffline: boolean;
  isComplete: boolean;
};

function reviewObstacle({ isOffline, isComplete, messages }: ReviewState): string | null {
  if (isOffline) return `Reconnect to verify consent and queue parent/guardian ${messages}.`;
  return isComplete ? null : 'Some selections are no longer available. Review earlier steps.';
}
