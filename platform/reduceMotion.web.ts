/*
 * Reads the browser's reduced-motion media query and renders callers again when its match changes.
 * The query object itself holds the state.
 */
import { useSyncExternalStore } from 'react';
import type { UseReduceMotion } from './reduceMotion.types';

const query = window.matchMedia('(prefers-reduced-motion: reduce)');

function subscribe(listener: () => void) {
  query.addEventListener('change', listener);
  return () => query.removeEventListener('change', listener);
}

export const useReduceMotion: UseReduceMotion = () =>
  useSyncExternalStore(subscribe, () => query.matches);
