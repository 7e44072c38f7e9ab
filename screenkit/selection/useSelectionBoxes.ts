import { useEffect, useLayoutEffect, useState } from 'react';
import { useReduceMotion } from '@/platform/reduceMotion';
import {
  isSameBox,
  makeSelectionMotion,
  type SelectionBox,
  type SelectionMotion,
} from './selectionMotion';
import { createSelectionPreview, type PreviewHandlers } from './selectionPreview';
import { useOwnersAnswer } from './useOwnersAnswer';

export type SelectionBoxes = {
  /** Where each option stands, as far as it is measured. */
  boxes: ReadonlyMap<string, SelectionBox>;
  /** Notes where an option stands, for its layout event. */
  measure: (key: string, box: SelectionBox) => void;
  motion: SelectionMotion;
  /** Moves the pill at once, before the owner has answered. */
  select: (key: string) => void;
  clearPreview: () => void;
  /** Shows an option while a drag passes over it, and none when the drag ends. */
  previewDrag: (key: string | null) => void;
  /** Let the pill follow presses and the mouse. */
  previewHandlers: (key: string) => PreviewHandlers;
};

/**
 * The pill that slides from option to option of a group. It springs, or takes `slideMs`
 * milliseconds. With `keys`, it shows only these options.
 */
export function useSelectionBoxes(
  value: string | null | undefined,
  keys?: readonly string[],
  slideMs?: number,
): SelectionBoxes {
  const [selection] = useState(() => makeSelection(value ?? null));
  const [boxes, setBoxes] = useState<ReadonlyMap<string, SelectionBox>>(selection.boxes);
  const { answers, awaitAnswer } = useOwnersAnswer();
  const prefersStill = useReduceMotion();
  const { preview, pill } = selection;

  useLayoutEffect(() => pill.slideIn(prefersStill ? 0 : slideMs), [pill, prefersStill, slideMs]);
  useLayoutEffect(() => {
    if (keys) preview.reconcile(keys);
  }, [preview, keys]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an owner may answer with the same value.
  useLayoutEffect(() => preview.sync(value ?? null), [preview, value, answers]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the pill moves with its option.
  useLayoutEffect(() => preview.refresh(), [preview, boxes]);
  useEffect(() => {
    preview.resume();
    return () => {
      preview.dispose();
      pill.stop();
    };
  }, [preview, pill]);

  return {
    boxes,
    motion: pill,
    measure: (key, box) => {
      if (selection.measure(key, box)) setBoxes(selection.boxes());
    },
    select: (key) => {
      preview.select(key);
      awaitAnswer();
    },
    clearPreview: preview.clearPreview,
    previewDrag: preview.previewDrag,
    previewHandlers: preview.handlers,
  };
}

function makeSelection(initialValue: string | null) {
  let boxes: ReadonlyMap<string, SelectionBox> = new Map();
  const boxOf = (key: string | null) => (key !== null && boxes.get(key)) || null;
  const pill = makeSelectionMotion();
  const preview = createSelectionPreview(initialValue, ({ key, value, center }) => {
    if (center) pill.center(boxOf(value));
    pill.move(boxOf(key), false);
  });

  return {
    pill,
    preview,
    boxes: () => boxes,
    /** Notes where an option stands, and tells whether it has moved. */
    measure(key: string, { x, y, width, height }: SelectionBox): boolean {
      const box = { x, y, width, height };
      if (isSameBox(boxes.get(key), box)) return false;
      boxes = new Map(boxes).set(key, box);
      return true;
    },
  };
}
