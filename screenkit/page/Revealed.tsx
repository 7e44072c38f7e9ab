import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useReveal } from './useReveal';

/** Goes around an answer that can appear further down than the teacher sees: the page scrolls to it. */
export function Revealed({ children }: { children: ReactNode }) {
  const view = useRef<View>(null);
  const reveal = useReveal();
  const revealNow = useEffectEvent(() => reveal(view.current));
  useEffect(() => void systemClock.nextFrame(() => revealNow()), []);
  return (
    <View ref={view} collapsable={false}>
      {children}
    </View>
  );
}
