import { startTransition, useReducer } from 'react';

/**
 * A control shows a press before its owner has answered. `awaitAnswer` draws the control once more,
 * together with its owner, and `answers` changes with that drawing: the moment to follow the
 * owner's value, even when a refusal left it as it was.
 */
export function useOwnersAnswer() {
  const [answers, count] = useReducer((number: number) => number + 1, 0);
  return { answers, awaitAnswer: () => startTransition(count) };
}
