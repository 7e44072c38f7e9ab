import type { MoveFocus } from './moveFocus.types';

/**
 * Only a keyboard's focus is led on: a finger needs none, and for it the browser would work out the styles
 * of the whole page that opens just then.
 */
export const moveFocus: MoveFocus = (control) => {
  const { activeElement, body } = document;
  const isByFinger = activeElement !== body && !activeElement?.matches(':focus-visible');
  if (!isByFinger) (control as unknown as HTMLElement)?.focus();
};
