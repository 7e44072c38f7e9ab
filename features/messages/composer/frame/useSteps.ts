import { useState } from 'react';

/** The place in a wizard. `valid` tells of each step but the last whether it is complete. */
export function useSteps(valid: readonly boolean[]) {
  const [place, setPlace] = useState({ step: 0, reached: 0, isForward: true });

  /** On the way forward, the first incomplete step is as far as it goes. */
  function goTo(target: number) {
    const incomplete = target > place.step ? valid.slice(0, target).indexOf(false) : -1;
    const step = incomplete === -1 ? target : incomplete;
    setPlace({
      step,
      reached: Math.max(place.reached, step),
      isForward: step > place.step,
    });
  }
  return { ...place, goTo };
}

export type Steps = ReturnType<typeof useSteps>;
