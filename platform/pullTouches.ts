import type { UsePullTouches } from './pullTouches.types';

/** On the phone, gestures and scrolling settle between them whose a touch is. */
export const usePullTouches: UsePullTouches = () => {};
