import { CHIP_GUTTER, CHIP_HEIGHT, CHIP_INSET, DOCK_INSET } from '@/presentation/swipeGeometry';
import { borderWidth, layout } from '@/presentation/tokens/sizes';
import type { SelectionBox } from '@/screenkit/selection/selectionMotion';

/** The slots of the dock's bar, from the left. */
const SLOTS = ['home', 'classes', 'students', 'menu'] as const;

export type SlotKey = (typeof SLOTS)[number];
type SlotBoxes = Record<SlotKey, SelectionBox>;

export const SLOT_ROW_INSET = CHIP_INSET - CHIP_GUTTER;

/** The row of slots is as wide as the dock inside its border. */
export const slotRowWidth = (windowWidth: number) =>
  windowWidth - 2 * (DOCK_INSET + borderWidth.default);

/** Where the slots stand in their row, which they share equally. */
export function slotBoxes(windowWidth: number): SlotBoxes {
  const pitch = (slotRowWidth(windowWidth) - 2 * SLOT_ROW_INSET) / SLOTS.length;
  const boxOf = (index: number): SelectionBox => ({
    x: SLOT_ROW_INSET + CHIP_GUTTER + pitch * index,
    y: (layout.tabbarHeight - 2 * borderWidth.default - CHIP_HEIGHT) / 2,
    width: Math.max(0, pitch - 2 * CHIP_GUTTER),
    height: CHIP_HEIGHT,
  });
  return { home: boxOf(0), classes: boxOf(1), students: boxOf(2), menu: boxOf(3) };
}

export const centreOf = ({ x, width }: SelectionBox) => {
  'worklet';
  return x + width / 2;
};

/** The slot whose middle is nearest to a place along the row. */
export function nearestSlot(boxes: SlotBoxes, position: number): SlotKey {
  'worklet';
  const distanceTo = (slot: SlotKey) => Math.abs(centreOf(boxes[slot]) - position);
  let nearest: SlotKey = SLOTS[0];
  for (const slot of SLOTS) {
    if (distanceTo(slot) < distanceTo(nearest)) nearest = slot;
  }
  return nearest;
}
