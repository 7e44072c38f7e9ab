import { useEffect } from 'react';
import { systemClock } from './clock';
import type { UseReturnFocus } from './returnFocus.types';
import { useScreenFocus } from './screenFocus';

/** How long a screen may take to show itself and what has changed since it was left. */
const SETTLING_MS = 1500;

export const useReturnFocus: UseReturnFocus = () => {
  const screen = useScreenFocus();
  useEffect(() => {
    let last: HTMLElement | null = null;
    let settledAt = 0;

    const remember = ({ target }: FocusEvent) => {
      if (screen.isFocused() && target instanceof HTMLElement) last = target;
    };
    function giveBack() {
      // A text field would open the keyboard of a phone.
      if (!last || last instanceof HTMLInputElement || systemClock.now() > settledAt) return;
      if (document.activeElement === document.body) {
        // The screen stays where the teacher left it.
        controlLike(last)?.focus({ preventScroll: true });
      }
      systemClock.nextFrame(giveBack);
    }

    document.addEventListener('focusin', remember);
    const stopFollowing = screen.subscribe((isFocused) => {
      settledAt = isFocused ? systemClock.now() + SETTLING_MS : 0;
      if (isFocused) giveBack();
    });
    return () => {
      settledAt = 0;
      document.removeEventListener('focusin', remember);
      stopFollowing();
    };
  }, [screen]);
};

/** The control itself, or the one of its name that has taken its place. */
function controlLike(control: HTMLElement): HTMLElement | null {
  if (control.isConnected) return control;
  const name = control.getAttribute('aria-label');
  return name ? document.querySelector(`[aria-label="${CSS.escape(name)}"]`) : null;
}
