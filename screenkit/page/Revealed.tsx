import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { duration } from '@/presentation/tokens/motion';
import { useReveal } from './useReveal';

/** Goes around an answer that can appear further down than the teacher sees: the page scrolls to it. */
export function Revealed({ children }: { children: ReactNode }) {
  const view = useRef<View>(null);
  const reveal = useReveal();
  const revealNow = useEffectEvent(() => reveal(view.current, true));
  useEffect(() => {
    const cancelFirst = systemClock.nextFrame(() => revealNow());
    // What changes on the page meanwhile can stop it from scrolling.
    const cancelSecond = systemClock.after(duration.slow, () => revealNow());
    return () => {
      cancelFirst();
      cancelSecond();
    };
  }, []);
  return (
    <View ref={view} collapsable={false}>
      {children}
    </View>
  );
}
