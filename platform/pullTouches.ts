import type { UsePullTouches } from './pullTouches.types';

/** On the phone gestures and scrolling settle it between them. */
export const usePullTouches: UsePullTouches = () => {};
