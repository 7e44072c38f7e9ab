import { space } from '@/presentation/tokens/sizes';

/** What stays free above the phone's own bar for the floating navigation dock. */
export const NAV_CLEARANCE = 112;

type ScreenBottom = {
  bottomInset: number;
  /** The height of the footer; null without one. */
  footerHeight: number | null;
  aboveDock: boolean;
};

/** How far the end of a page's content keeps from the bottom edge, in points. */
export function screenClearances({ bottomInset, footerHeight, aboveDock }: ScreenBottom) {
  const footerClearance = footerHeight === null ? 0 : footerHeight + space[6];
  const dockClearance = aboveDock ? NAV_CLEARANCE + bottomInset : 0;
  return {
    /** The room below content that the page scrolls or that fills it, and below most lists. */
    bottomClearance: dockClearance || footerClearance || bottomInset + space[6],
    /** The room below a list above a footer, whatever the list sets; 0 without a footer. */
    footerClearance: footerClearance && Math.max(footerClearance, dockClearance),
    /** The room between the focused field and the keyboard. */
    bottomOffset: Math.max(0, (footerHeight ?? 0) - bottomInset) + space[6],
  };
}
