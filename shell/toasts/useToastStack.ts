import { useState } from 'react';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { systemClock } from '@/platform/clock';
import { settlingSpring } from '@/platform/spring';
import { duration } from '@/presentation/tokens/motion';
import { useToastStore } from './toastStore';

export const STACK_SPRING = settlingSpring(400);
export const EXIT = { duration: duration.base, easing: Easing.bezier(0.23, 1, 0.32, 1) };

/** What all cards of the stack move by. */
export type ToastStack = {
  /** How far the stack is spread: from 0, a pile, to 1, a column. */
  progress: SharedValue<number>;
  /** How far every card gives way to a finger that pulls further. */
  pull: SharedValue<number>;
  /** How far the leaving cards have been pushed up. */
  lift: SharedValue<number>;
  /** 1 while the front card is dragged aside and shows what is behind it. */
  peel: SharedValue<number>;
  /** The toasts that are leaving together. Later ones don't go with them. */
  leaving: SharedValue<readonly number[]>;
};

/** The motion of the stack and whether it rests spread. */
export function useToastStack() {
  const [expanded, setExpanded] = useState(false);
  const stack: ToastStack = {
    progress: useSharedValue(0),
    pull: useSharedValue(0),
    lift: useSharedValue(0),
    peel: useSharedValue(0),
    leaving: useSharedValue<readonly number[]>([]),
  };
  const { progress, pull, lift, peel, leaving } = stack;

  /** Spreads or folds the stack by itself. */
  function rest(spread: boolean) {
    pull.set(withSpring(0, STACK_SPRING));
    progress.set(
      withSpring(spread ? 1 : 0, STACK_SPRING, (arrived) => {
        if (arrived) scheduleOnRN(setExpanded, spread);
      }),
    );
  }

  /** Brings back to rest what an exit has moved, once the removal has been drawn. */
  function resetAfterRemoval(ids: readonly number[]) {
    systemClock.nextFrame(() => {
      peel.set(0);
      if (ids.length === 0) return;
      cancelAnimation(lift);
      lift.set(0);
      leaving.set([]);
    });
  }

  function dismissGroup(ids: readonly number[]) {
    useToastStore.getState().dismissMany(ids);
    resetAfterRemoval(ids);
  }
  function dismissOne(id: number) {
    useToastStore.getState().dismiss(id);
    resetAfterRemoval([]);
  }

  return { stack, expanded, settle: setExpanded, rest, dismissOne, dismissGroup };
}

/** Lets a card or the whole stack slide out of the screen, and then `remove`. */
export function slideOut(value: SharedValue<number>, end: number, remove: () => void) {
  'worklet';
  value.set(
    withTiming(end, EXIT, (arrived) => {
      if (arrived) scheduleOnRN(remove);
    }),
  );
}
