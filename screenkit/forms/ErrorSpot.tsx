import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useReveal } from '../page/useReveal';

/** How the page scrolls to what is wrong with a field, by its name. */
export type ErrorSpots = Map<string, () => void>;

export const useErrorSpots = () => useState<ErrorSpots>(() => new Map())[0];

/** Shows the first of some errors, once the form has drawn them. */
export function revealFirst(errors: object, spots: ErrorSpots): void {
  systemClock.nextFrame(() => {
    const first = Object.keys(errors).find((field) => spots.has(field));
    if (first) spots.get(first)?.();
  });
}

type ErrorSpotProps = { spots: ErrorSpots; field: string; children: ReactNode };

/** Goes around choices that can reach further down than the teacher sees. */
export function ErrorSpot({ spots, field, children }: ErrorSpotProps) {
  const view = useRef<View>(null);
  const reveal = useReveal();
  useEffect(() => {
    spots.set(field, () => reveal(view.current));
    return () => void spots.delete(field);
  }, [spots, field, reveal]);
  return (
    <View ref={view} collapsable={false}>
      {children}
    </View>
  );
}
