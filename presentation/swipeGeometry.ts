import { borderWidth, layout, space } from './tokens/sizes';

/* How far and how fast a finger moves sheets and the navigation dock, in points and seconds. */

/** The movement before a drag takes over from a press. */
export const SWIPE_SLOP = space[3];

/** A release faster than this goes where it points, however far the drag was. */
export const SWIPE_FLING = 500;

/** The part of the menu panel's travel that a slower release must have covered. */
export const SWIPE_COMMIT = 0.4;

export const BAR_RADIUS = layout.tabbarHeight / 2;

/** The gap between the dock's inner edge and the chip that marks the selected slot. */
export const CHIP_INSET = space[1];
export const CHIP_HEIGHT = layout.tabbarHeight - 2 * borderWidth.default - 2 * CHIP_INSET;
export const CHIP_RADIUS = CHIP_HEIGHT / 2;

/** The gap on each side of a slot. */
export const CHIP_GUTTER = CHIP_INSET / 2;

/** The gap between the dock and the sides of the window. */
export const DOCK_INSET = space[5];

export const MENU_ROW_RADIUS = layout.touchTarget / 2;

/** The gap between the menu panel and the bottom of the dock. */
export const MENU_EDGE_INSET = space[0.5];

/** The menu panel's travel until the panel has been measured. */
export const PANEL_RISE = space[6];

/** How far the dock rises to show a menu panel of this height. */
export function panelTravelFor(height: number): number {
  return Math.max(1, height + 2 * borderWidth.default + MENU_EDGE_INSET - layout.tabbarHeight);
}
