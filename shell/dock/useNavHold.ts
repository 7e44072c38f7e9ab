import { useEffect, useLayoutEffect } from 'react';
import { Gesture, PointerType } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { SWIPE_SLOP } from '@/presentation/swipeGeometry';
import { navHoldMotion } from '@/presentation/tokens/motion';
import { layout } from '@/presentation/tokens/sizes';
import { centreOf, nearestSlot, type SlotKey, slotBoxes, slotRowWidth } from './slots';
import { type CommitSlot, useLatestChoice } from './useLatestChoice';
import { NAV_SELECTION_SPRING, type NavSelection } from './useNavSelection';

const FADE = { duration: navHoldMotion.fade };

type NavHoldOptions = {
  selection: NavSelection;
  active: SlotKey | null;
  windowWidth: number;
  visible: boolean;
  onCommit: CommitSlot;
};

/**
 * How the dock's bar answers a finger: a highlight shows under the pressed slot and follows a drag,
 * and the slot where the finger lifts is chosen.
 */
export function useNavHold({ selection, active, windowWidth, visible, onCommit }: NavHoldOptions) {
  const { pill, intent } = selection;
  const boxes = slotBoxes(windowWidth);
  const rowWidth = slotRowWidth(windowWidth);
  const choose = useLatestChoice(intent, visible, onCommit);

  /** The opacity of the layer that holds the pill. */
  const pillAlpha = useSharedValue(1);
  const heldAlpha = useSharedValue(0);
  const heldCentre = useSharedValue(0);
  const dragging = useSharedValue(false);
  /** The touch has made its choice, or has become a drag. */
  const consumed = useSharedValue(false);
  const pressed = useSharedValue(false);
  const pressedKey = useSharedValue<SlotKey | null>(null);
  const dragStart = useSharedValue({ x: 0, centre: 0 });

  function begin(key: SlotKey, isTouch: boolean) {
    'worklet';
    if (dragging.get()) return;
    pressed.set(isTouch);
    pressedKey.set(isTouch ? key : null);
    heldCentre.set(centreOf(boxes[key]));
    pillAlpha.set(1);
    heldAlpha.set(withTiming(1, FADE));
  }

  function rest() {
    'worklet';
    dragging.set(false);
    pressed.set(false);
    pressedKey.set(null);
  }

  function cancel() {
    'worklet';
    rest();
    pillAlpha.set(withTiming(1, FADE));
    heldAlpha.set(withTiming(0, FADE));
  }

  /** Sends the pill to a tab. After a drag it takes over where the highlight was. */
  function finish(key: SlotKey, fromDrag: boolean) {
    'worklet';
    if (key === 'menu') {
      cancel();
      return;
    }
    const box = boxes[key];
    pill.target.set(box);
    if (fromDrag) {
      pill.x.set(heldCentre.get() - box.width / 2);
      heldAlpha.set(0);
    } else {
      heldAlpha.set(withTiming(0, FADE));
    }
    pill.x.set(withSpring(box.x, NAV_SELECTION_SPRING));
    pillAlpha.set(1);
    rest();
  }

  function release(key: SlotKey, fromDrag: boolean) {
    'worklet';
    finish(key, fromDrag);
    const version = intent.get().version + 1;
    // The active tab has nothing left to become: it must not hold the pill back from the next one.
    intent.set({ key: key === 'menu' || key === active ? null : key, version });
    scheduleOnRN(choose, key, fromDrag, version);
  }

  const isInside = (x: number, y: number) => {
    'worklet';
    return x >= 0 && x <= rowWidth && y >= 0 && y <= layout.tabbarHeight;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: shared values never change.
  useLayoutEffect(() => {
    if (!visible) scheduleOnUI(cancel);
  }, [visible]);
  useEffect(
    () => () => {
      cancelAnimation(pillAlpha);
      cancelAnimation(heldAlpha);
    },
    [pillAlpha, heldAlpha],
  );

  const { width, height, y } = boxes.home;
  const pillStyle = useAnimatedStyle(() => ({ opacity: pillAlpha.get() }));
  const heldStyle = useAnimatedStyle(() => ({
    width,
    height,
    borderRadius: height / 2,
    opacity: heldAlpha.get(),
    transform: [{ translateX: heldCentre.get() - width / 2 }, { translateY: y }],
  }));

  const tap = Gesture.Tap()
    .enabled(visible)
    .maxDistance(SWIPE_SLOP)
    .maxDuration(navHoldMotion.maxHoldDuration)
    .shouldCancelWhenOutside(false)
    .onEnd(({ x, y, pointerType }, isReleased) => {
      // Browsers let a pressed key tap the bar's corner: `activate` knows the slot.
      if (pointerType === PointerType.KEY) return;
      if (!isReleased || consumed.get() || !isInside(x, y)) return;
      consumed.set(true);
      release(nearestSlot(boxes, x), false);
    });

  const drag = Gesture.Pan()
    .enabled(visible)
    .activeOffsetX([-SWIPE_SLOP, SWIPE_SLOP])
    .failOffsetY([-2 * SWIPE_SLOP, 2 * SWIPE_SLOP])
    .onBegin(({ x, pointerType }) => {
      if (pointerType === PointerType.KEY) return;
      consumed.set(false);
      begin(nearestSlot(boxes, x), true);
      dragStart.set({ x, centre: heldCentre.get() });
    })
    .onStart(() => {
      consumed.set(true);
      dragging.set(true);
      pillAlpha.set(withTiming(0, FADE));
    })
    .onUpdate(({ x }) => {
      const centre = dragStart.get().centre + x - dragStart.get().x;
      heldCentre.set(Math.min(centreOf(boxes.menu), Math.max(centreOf(boxes.home), centre)));
      pressedKey.set(nearestSlot(boxes, heldCentre.get()));
    })
    .onEnd(({ x, y }, isReleased) => {
      if (isReleased && isInside(x, y)) release(nearestSlot(boxes, heldCentre.get()), true);
      else cancel();
    })
    .onFinalize(() => {
      if (dragging.get() || !consumed.get()) cancel();
    });

  return {
    tap,
    drag,
    pressedKey,
    pillStyle,
    heldStyle,
    /** Chooses a slot by the keyboard or a screen reader. */
    activate: (key: SlotKey) => scheduleOnUI(release, key, false),
    hoverHandlers: (key: SlotKey) => ({
      onHoverIn: () =>
        scheduleOnUI(() => {
          'worklet';
          if (!pressed.get()) begin(key, false);
        }),
      onHoverOut: () =>
        scheduleOnUI(() => {
          'worklet';
          if (!pressed.get() && !dragging.get()) cancel();
        }),
    }),
  };
}
