import { useState } from 'react';

/** The place in a wizard whose first steps, so many of them, are complete. */
export function useSteps(complete: number) {
  const [place, setPlace] = useState({ step: 0, reached: 0, isForward: true });

  /** Goes to a step. On the way forward, the first incomplete one is as far as it gets. */
  function goTo(target: number) {
    const step = target > place.step ? Math.min(target, complete) : target;
    setPlace({
      step,
      reached: Math.max(place.reached, step),
      isForward: step > place.step,
    });
  }
  return { ...place, goTo };
}
