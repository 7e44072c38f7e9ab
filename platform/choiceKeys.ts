import type { KeyboardEvent } from 'react';
import { systemClock } from './clock';

const STEPS: Record<string, number> = {
  ArrowRight: 1,
  ArrowDown: 1,
  ArrowLeft: -1,
  ArrowUp: -1,
};

/**
 * Has the arrow keys of a browser move among the choices of a group, and the Tab key leave the group
 * at once: a register has four choices for each learner.
 */
export function moveAmongChoices(event: KeyboardEvent<HTMLElement>): void {
  const current = event.currentTarget;
  const group = current.closest('[role=radiogroup]');
  const choices = [...(group?.querySelectorAll<HTMLElement>('[role=radio]') ?? [])].filter(
    ({ tabIndex }) => tabIndex === 0,
  );
  const step = STEPS[event.key];
  if (step) {
    event.preventDefault();
    choices.at((choices.indexOf(current) + step) % choices.length)?.focus();
  }
  if (event.key === 'Tab') {
    const others = choices.filter((choice) => choice !== current);
    for (const choice of others) choice.tabIndex = -1;
    // By then the browser has moved the focus on.
    systemClock.after(0, () => {
      for (const choice of others) choice.tabIndex = 0;
    });
  }
}
