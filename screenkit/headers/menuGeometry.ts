import { borderWidth, ICON_SIZE, layout, space } from '@/presentation/tokens/sizes';

type Surroundings = {
  window: { width: number; height: number };
  insets: { top: number; right: number; bottom: number; left: number };
  anchorHeight: number;
};

/** What stands beside a row's label: padding, icon, gap and the card's border. */
const BESIDE_LABEL = 2 * space[4] + ICON_SIZE.md + space[3] + 2 * borderWidth.default;

/** Where a header's menu stands, and how wide its widest label makes it. */
export function placeMenu(labelWidths: number[], { window, insets, anchorHeight }: Surroundings) {
  const top = anchorHeight + space[1];
  const room = window.width - insets.left - insets.right - 2 * space[5];
  const wanted = Math.ceil(Math.max(0, ...labelWidths)) + BESIDE_LABEL;
  return {
    top,
    right: insets.right + space[5],
    width: Math.min(
      Math.max(wanted, layout.menuMinWidth),
      Math.max(0, Math.min(layout.menuMaxWidth, room)),
    ),
    maxHeight: Math.max(layout.touchTarget, window.height - top - insets.bottom - space[5]),
  };
}
