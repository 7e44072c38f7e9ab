import { useLayoutEffect } from 'react';
import {
  type SharedValue,
  useDerivedValue,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { settlingSpring } from '@/platform/spring';
import { menuHoldMotion } from '@/presentation/tokens/motion';
import { type SelectionBoxes, useSelectionBoxes } from '@/screenkit/selection/useSelectionBoxes';

const PRESS_SPRING = settlingSpring(menuHoldMotion.duration, { overshootClamping: true });

export type MenuSelection = Pick<
  SelectionBoxes,
  'motion' | 'measure' | 'select' | 'previewHandlers'
> & {
  /** The row that is held down. */
  pressed: SharedValue<string | null>;
  reduceMotion: boolean;
};

/** The highlight of the menu's rows: under the one that is open, and meanwhile under a held one. */
export function useMenuSelection(selected: string | null, isOpen: boolean): MenuSelection {
  const { motion, measure, select, previewHandlers, clearPreview } = useSelectionBoxes(
    selected,
    undefined,
    menuHoldMotion.travel,
  );
  const pressed = useSharedValue<string | null>(null);
  const reduceMotion = useReduceMotion();

  useLayoutEffect(() => {
    if (isOpen) return;
    pressed.set(null);
    clearPreview();
  }, [isOpen, pressed, clearPreview]);

  return { motion, measure, select, previewHandlers, pressed, reduceMotion };
}

/** Shrinks what is pressed, and its highlight with it. */
export function usePressScale({ pressed, reduceMotion }: MenuSelection, id?: string) {
  return useDerivedValue(() => {
    const isPressed = id === undefined ? pressed.get() !== null : pressed.get() === id;
    return withSpring(isPressed && !reduceMotion ? menuHoldMotion.scale : 1, PRESS_SPRING);
  });
}
