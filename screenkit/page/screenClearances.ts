import { space } from '@/presentation/tokens/sizes';

/** What stays free above the phone's own bar for the floating navigation dock. */
export const NAV_CLEARANCE = 112;

type ScreenBottom = {
  bottomInset: number;
  /** Null without a footer. */
  footerHeight: number | null;
  aboveDock: boolean;
};

/** How far the end of a page's content keeps from the bottom edge, in points. */
export function screenClearances({ bottomInset, footerHeight, aboveDock }: ScreenBottom) {
  const footerClearance = footerHeight === null ? 0 : footerHeight + space[6];
  const dockClearance = aboveDock ? NAV_CLEARANCE + bottomInset : 0;
  return {
    /** Of content that the page scrolls, of one that fills it, and of a list that sets none. */
    bottomClearance: dockClearance || footerClearance || bottomInset + space[6],
    /** Of a list above a footer, whatever it sets; 0 without one. */
    footerClearance: footerClearance && Math.max(footerClearance, dockClearance),
    /** From the focused field to the keyboard. */
    bottomOffset: Math.max(0, (footerHeight ?? 0) - bottomInset) + space[6],
  };
}
