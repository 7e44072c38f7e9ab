import { borderWidth, layout, space } from '@/presentation/tokens/sizes';

/** The gap between a card's edges and those of the host, which also takes the touches there. */
export const CARD_INSET = space[2];
/** How far each card behind shows below the one before it. */
const STACK_STEP = space[3];
const COLUMN_GAP = space[3];
/** How high a toast is taken to be until it has been measured. */
const ESTIMATED_HEIGHT = layout.touchTarget + space[4] + 2 * borderWidth.default;
/** The deepest card that still shows. */
const DEEPEST = 2;

type ToastSurroundings = {
  window: { width: number; height: number };
  insets: { top: number; right: number; bottom: number; left: number };
  /** The upper edge of the open keyboard in the window, if there is one. */
  keyboardTop: number;
};

export type ToastLayout = ReturnType<typeof layOutToasts>;

/** Where the stack of toasts stands. `heights` are the measured ones, the newest toast first. */
export function layOutToasts(
  { window, insets, keyboardTop }: ToastSurroundings,
  heights: readonly (number | undefined)[],
) {
  const available = window.width - insets.left - insets.right;
  const width = Math.min(layout.toastMaxWidth + 2 * CARD_INSET, available - 2 * CARD_INSET);
  const end = Math.min(window.height - insets.bottom, keyboardTop);
  const height = Math.max(layout.touchTarget, end - insets.top - space[3]);

  const cardHeight = Math.max(...heights.map((measured) => measured ?? ESTIMATED_HEIGHT));
  const count = heights.length;
  const padding = 2 * CARD_INSET;
  const spreadHeight = padding + count * cardHeight + COLUMN_GAP * (count - 1);
  const foldedHeight = padding + cardHeight + STACK_STEP * Math.min(count - 1, DEEPEST);
  return {
    left: insets.left + (available - width) / 2,
    top: insets.top,
    width,
    height,
    cardHeight,
    spreadHeight,
    /** The drag that spreads the folded stack. */
    travel: Math.min(128, Math.max(64, spreadHeight - foldedHeight)),
    scrollable: spreadHeight > height,
  };
}

/** Where a card stands while the stack is spread: 0 is the newest. */
export const spreadOffset = (index: number, cardHeight: number) =>
  CARD_INSET + index * (cardHeight + COLUMN_GAP);

/** Where a card stands in the folded stack, and how much smaller it is drawn. */
export function foldedPlace(index: number, cardHeight: number) {
  const depth = Math.min(index, DEEPEST);
  const scale = 1 - 0.04 * depth;
  return { scale, offset: CARD_INSET + STACK_STEP * depth + (cardHeight * (1 - scale)) / 2 };
}
