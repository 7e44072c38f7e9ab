import { type ReactElement, use, useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { HandoffActionsContext, RunningHandoffContext } from './handoffContext';

/**
 * For the panel of a class page, into which the pressed card flies. Until it has landed the panel is
 * `hidden`; `target` is a copy of it.
 */
export function useClassHeroHandoff(classId: string, target: () => ReactElement) {
  const actions = use(HandoffActionsContext);
  const running = use(RunningHandoffContext);
  const hero = useRef<View>(null);
  const token = running && running.classId === classId ? running.token : null;
  const isAwaited = token !== null && !running?.to;

  const report = useEffectEvent(reportPlace);
  function reportPlace() {
    if (token === null || !isAwaited) return;
    hero.current?.measureInWindow((x, y, width, height) =>
      actions?.arrive(token, { x, y, width, height }, target()),
    );
  }
  // After every drawing: the panel may have moved since it was last asked.
  useEffect(() => (isAwaited ? systemClock.nextFrame(() => report()) : undefined));

  return { ref: hero, onLayout: reportPlace, hidden: token !== null };
}
