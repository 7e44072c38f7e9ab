import { usePullRefresh, usePullScroll } from '../refresh/usePullRefresh';

import { type PageProps, ScreenLayout } from './ScreenLayout';

export type ScreenProps = PageProps & {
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
