import { createContext, type RefObject, use } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { makeMutable, type SharedValue } from 'react-native-reanimated';

export type LargeTitleContent = { title: string; subtitle?: string; eyebrow?: string };

/** Where a header hands its title to the page, which shows it large above the content. */
export type LargeTitleSlot = {
  publish: (content: LargeTitleContent | null) => void;
  /** How far the large title has scrolled away, from 0 to 1. */
  collapse: SharedValue<number>;
  collapsed: boolean;
};

/** The part of the page below the header, for content that fills it. */
export type Viewport = {
  view: RefObject<View | null>;
  height: number;
  /** How much of its bottom the dock, the footer or the phone's own bar covers. */
  bottomClearance: number;
  scrollBy: (distance: number) => void;
};

/** What a list and its fields keep free at the bottom of the page. */
export type ScreenFooterRoom = {
  bottomClearance: number;
  footerClearance: number;
  bottomOffset: number;
};

export type ScrollListener = (offset: number) => void;

/** Drawn by the list of a page that does not scroll by itself. */
type ListTitle = {
  content: LargeTitleContent;
  collapse: SharedValue<number>;
  onLayout: (event: LayoutChangeEvent) => void;
};

/** True around the screens that show the navigation dock. */
export const TabScreenContext = createContext(false);

/** Whether content has scrolled under the header, from 0 at the top of the page to 1. */
export const HeaderScrollContext = createContext<SharedValue<number>>(makeMutable(1));

export const LargeTitleContext = createContext<LargeTitleSlot | null>(null);
export const EmptyStateViewport = createContext<Viewport | null>(null);
export const ScreenFooterContext = createContext<ScreenFooterRoom>({
  bottomClearance: 24,
  footerClearance: 0,
  bottomOffset: 24,
});
export const ScrollReportContext = createContext<ScrollListener>(() => {});
export const ScrollListenContext = createContext<((listener: ScrollListener) => () => void) | null>(
  null,
);
export const ListTitleContext = createContext<ListTitle | null>(null);

export const useIsTabScreen = () => use(TabScreenContext);
export const useHeaderScroll = () => use(HeaderScrollContext);
export const useLargeTitleSlot = () => use(LargeTitleContext);
