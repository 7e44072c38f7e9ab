import { useLayoutEffect, useRef } from 'react';
import {
  cancelAnimation,
  type SharedValue,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnUI } from 'react-native-worklets';
import { settlingSpring } from '@/platform/spring';
import { navHoldMotion } from '@/presentation/tokens/motion';
import {
  isSameBox,
  type SelectionBox,
  type SelectionMotion,
} from '@/screenkit/selection/selectionMotion';
import { type SlotKey, slotBoxes } from './slots';

export const NAV_SELECTION_SPRING = settlingSpring(navHoldMotion.travel, {
  dampingRatio: navHoldMotion.dampingRatio,
  overshootClamping: true,
});

/** The tab that was chosen last, until it is the active one, and the number of choices so far. */
export type NavIntent = { key: SlotKey | null; version: number };

export type NavSelection = {
  pill: Pick<SelectionMotion, 'x' | 'y' | 'width' | 'height' | 'visible' | 'target'>;
  intent: SharedValue<NavIntent>;
};

/** The pill that marks the active tab. It springs to another one, unless the dock was hidden. */
export function useNavSelection(
  active: SlotKey | null,
  windowWidth: number,
  visible: boolean,
): NavSelection {
  const start = active && slotBoxes(windowWidth)[active];
  const x = useSharedValue(start?.x ?? 0);
  const y = useSharedValue(start?.y ?? 0);
  const width = useSharedValue(start?.width ?? 0);
  const height = useSharedValue(start?.height ?? 0);
  const shown = useSharedValue(start ? 1 : 0);
  const target = useSharedValue<SelectionBox | null>(start);
  const intent = useSharedValue<NavIntent>({ key: null, version: 0 });
  const drawn = useRef({ windowWidth, visible });

  // biome-ignore lint/correctness/useExhaustiveDependencies: shared values never change.
  useLayoutEffect(() => {
    const isInstant =
      !visible || !drawn.current.visible || drawn.current.windowWidth !== windowWidth;
    drawn.current = { windowWidth, visible };
    const sides = { x, y, width, height };

    scheduleOnUI((box: SelectionBox | null) => {
      'worklet';
      const { key: chosen, version } = intent.get();
      // A tab that becomes active late doesn't call the pill back from one that was chosen since.
      if (!isInstant && chosen !== null && chosen !== active) return;
      intent.set({ key: null, version });
      const before = target.get();
      target.set(box);
      shown.set(box ? 1 : 0);
      if (!box || (!isInstant && isSameBox(before, box))) return;
      for (const side of ['x', 'y', 'width', 'height'] as const) {
        const glides = !isInstant && before !== null;
        sides[side].set(glides ? withSpring(box[side], NAV_SELECTION_SPRING) : box[side]);
      }
    }, active && slotBoxes(windowWidth)[active]);
  }, [active, windowWidth, visible]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: shared values never change.
  useLayoutEffect(
    () => () => {
      for (const value of [x, y, width, height]) cancelAnimation(value);
    },
    [],
  );
  return { pill: { x, y, width, height, visible: shown, target }, intent };
}
