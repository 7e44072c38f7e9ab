import type { UseReturnFocus } from './returnFocus.types';

/** On the phone fingers do the work, and they need no focus. */
export const useReturnFocus: UseReturnFocus = () => {};
