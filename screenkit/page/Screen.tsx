import type { ReactNode } from 'react';
import { usePullRefresh, usePullScroll } from '../refresh/usePullRefresh';
import type { PinnedHeader } from './PinnedHeaderLayer';
import { ScreenLayout } from './ScreenLayout';

export type ScreenProps = {
  children?: ReactNode;
  /** False for a page whose own `ScreenList` scrolls. */
  scroll?: boolean;
  /** A `ScreenHeader` or a `TabHeader`. */
  header?: ReactNode;
  /** False keeps the title in the header's bar. */
  largeTitle?: boolean;
  /** With `scroll={false}`: the list shows the large title through `ScreenLargeTitle`. */
  listLargeTitle?: boolean;
  /** The scroll offset at which the large title gives way to the bar's: by default its middle. */
  titleCollapseAt?: () => number;
  /** Each change of it brings something else under the finger: for a moment, no tap counts. */
  shown?: unknown;
  /** Each change takes the page back to its top. */
  scrollKey?: unknown;
  /** False leaves out the hairline under the header. */
  headerRule?: boolean;
  /** A band pinned under the header: a step indicator, a toolbar. */
  headerAccessory?: ReactNode;
  /** A layer pinned under the header, whose motion the screen drives. */
  pinnedHeader?: PinnedHeader;
  /** Drawn over the header, untouchable: the `indicator` of a list's own pull to refresh. */
  headerOverlay?: ReactNode;
  /** A decoration behind the whole page. */
  backdrop?: ReactNode;
  /** A bar at the bottom edge, kept above the keyboard. */
  footer?: ReactNode;
  /** Room for the navigation dock at the end of the content: by default on tab screens. */
  navClearance?: boolean;
  /** Pulling the page down runs it. For pages that scroll by themselves. */
  onRefresh?: () => unknown;
  refreshing?: boolean;
};

/** What every screen is composed in. */
export function Screen({ onRefresh, refreshing, ...page }: ScreenProps) {
  if (!onRefresh || page.scroll === false) return <ScreenLayout {...page} />;
  return <RefreshableScreen {...page} onRefresh={onRefresh} refreshing={refreshing === true} />;
}

type RefreshableScreenProps = ScreenProps & { onRefresh: () => unknown; refreshing: boolean };

function RefreshableScreen({ onRefresh, refreshing, ...page }: RefreshableScreenProps) {
  const { scrollY, onScroll } = usePullScroll();
  const control = usePullRefresh({ refreshing, onRefresh, scrollY, label: 'Refreshing' });
  return (
    <ScreenLayout
      {...page}
      headerOverlay={page.headerOverlay ?? control.indicator}
      pull={{ control, onScroll }}
    />
  );
}
