import {
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { systemClock } from '@/platform/clock';
import { useReturnFocus } from '@/platform/returnFocus';
import { BlurSource } from '@/platform/views/blur';
import { hairline } from '@/presentation/cardParts';
import { color } from '@/presentation/tokens/colours';
import { space, zIndex } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { PullRefresh } from '../refresh/PullRefresh';
import type { PullRefreshControl, usePullScroll } from '../refresh/usePullRefresh';
import { HeaderAccessory } from './HeaderAccessory';
import { LargeTitleBlock } from './LargeTitleBlock';
import { type PinnedHeader, PinnedHeaderLayer } from './PinnedHeaderLayer';
import { ScreenFooter } from './ScreenFooter';
import { ScreenScope } from './ScreenScope';
import { ScreenScrollView } from './ScreenScrollView';
import { SettledPage, SettledView } from './SettledPage';
import { screenClearances } from './screenClearances';
import {
  EmptyStateViewport,
  ListTitleContext,
  type ScrollListener,
  useIsTabScreen,
  type Viewport,
} from './screenContexts';
import { useHeaderFill } from './useHeaderFill';
import { useLargeTitle } from './useLargeTitle';

export type PageProps = {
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
};

type ScreenLayoutProps = PageProps & {
  pull?: { control: PullRefreshControl; onScroll: ReturnType<typeof usePullScroll>['onScroll'] };
};

/** Within this time the bar grows because the page has turned, which shows its top. */
const TURN_MS = 500;

/** Lays a page out in its layers and tells its parts how far it has scrolled. */
export function ScreenLayout({
  children,
  scroll = true,
  header,
  largeTitle = true,
  listLargeTitle = false,
  titleCollapseAt,
  scrollKey,
  headerRule = true,
  headerAccessory,
  pinnedHeader,
  headerOverlay,
  backdrop,
  footer,
  navClearance,
  shown,
  pull,
}: ScreenLayoutProps) {
  const { paint } = usePresentation();
  const insets = useSafeAreaInsets();
  const isTabScreen = useIsTabScreen();
  useReturnFocus();
  const page = useRef<View>(null);
  const scroller = useRef<Animated.ScrollView>(null);
  const [footerHeight, setFooterHeight] = useState(0);
  const hasHeader = Boolean(header);
  const hasLayers = Boolean(pinnedHeader || headerOverlay);
  const { top, measureHeader } = useHeaderHeight(hasHeader && hasLayers);

  const offersTitle = largeTitle && (scroll || listLargeTitle);
  const title = useLargeTitle(offersTitle, titleCollapseAt);
  const fill = useHeaderFill(hasHeader);
  const { report, listen } = useScrollReport(title.onScroll, fill.onScroll);
  const { bottomClearance, footerClearance, bottomOffset } = screenClearances({
    bottomInset: insets.bottom,
    footerHeight: footer ? footerHeight : null,
    aboveDock: navClearance ?? isTabScreen,
  });

  const offset = useRef(0);
  const scrollBy = (distance: number) =>
    scroller.current?.scrollTo({ y: offset.current + distance });

  const turnedAt = useRef(0);
  const returnToTop = useEffectEvent(() => {
    if (scrollKey === undefined) return;
    turnedAt.current = systemClock.now();
    // To scroll makes a browser lay the page out at once, which takes a slow phone a while.
    if (offset.current > 0) scroller.current?.scrollTo({ y: 0, animated: false });
    title.expand();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key only says when.
  useEffect(() => returnToTop(), [scrollKey]);

  const fittedFooter = useRef(0);
  const makeRoom = useEffectEvent(() => {
    const growth = fittedFooter.current > 0 ? footerHeight - fittedFooter.current : 0;
    fittedFooter.current = footerHeight;
    const isTurning = systemClock.now() - turnedAt.current < TURN_MS;
    // The field that a new message in the bar is about stays above it.
    if (growth > 0 && !isTurning) systemClock.nextFrame(() => scrollBy(growth));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only now is there room to scroll into.
  useEffect(() => makeRoom(), [footerHeight]);

  const rule = useAnimatedStyle(() => ({
    opacity: title.content ? title.collapse.get() : fill.fill.get(),
  }));
  const paddingTop = hasHeader ? 0 : insets.top;
  const titleBlock = title.content && {
    content: title.content,
    collapse: title.collapse,
    onLayout: title.onLayout,
  };

  const body = scroll ? (
    <ScreenScrollView
      ref={scroller}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={(event) => {
        pull?.onScroll(event);
        offset.current = event.nativeEvent.contentOffset.y;
        report(event.nativeEvent.contentOffset.y);
      }}
      contentContainerStyle={[styles.scrolled, { paddingTop, paddingBottom: bottomClearance }]}
    >
      {titleBlock && <LargeTitleBlock {...titleBlock} />}
      {children}
    </ScreenScrollView>
  ) : (
    <ListTitleContext value={titleBlock}>
      <View style={[styles.filling, { paddingTop }]}>{children}</View>
    </ListTitleContext>
  );

  return (
    <ScreenScope
      headerScroll={fill.fill}
      titleSlot={
        offersTitle
          ? { publish: title.publish, collapse: title.collapse, collapsed: title.collapsed }
          : null
      }
      footer={{ bottomClearance, footerClearance, bottomOffset }}
      report={report}
      listen={listen}
    >
      <SettledPage shown={shown}>
        <View style={paint(styles.page)}>
          <BlurSource ref={page} style={styles.filling}>
            {backdrop && (
              <View aria-hidden style={styles.backdrop}>
                {backdrop}
              </View>
            )}
            {hasHeader && (
              <SettledView style={Boolean(headerOverlay) && styles.raised} onLayout={measureHeader}>
                {header}
                {headerRule && <Animated.View style={[paint(hairline), rule]} />}
              </SettledView>
            )}
            {headerAccessory && <HeaderAccessory>{headerAccessory}</HeaderAccessory>}
            <Content bottomClearance={bottomClearance} scrollBy={scrollBy}>
              {pull ? <PullRefresh control={pull.control}>{body}</PullRefresh> : body}
            </Content>
          </BlurSource>
          {pinnedHeader && top > 0 && <PinnedHeaderLayer {...pinnedHeader} top={top} page={page} />}
          {footer && (
            <ScreenFooter page={page} height={footerHeight} onHeight={setFooterHeight}>
              {footer}
            </ScreenFooter>
          )}
          {headerOverlay && top > 0 && (
            <View style={[styles.overlay, { height: top }]}>{headerOverlay}</View>
          )}
        </View>
      </SettledPage>
    </ScreenScope>
  );
}

type ContentProps = Pick<Viewport, 'bottomClearance' | 'scrollBy'> & { children: ReactNode };

/** A component of its own: its height, which only empty states ask for, draws nothing else anew. */
function Content({ children, bottomClearance, scrollBy }: ContentProps) {
  const view = useRef<View>(null);
  const [height, setHeight] = useState(0);
  return (
    <View
      ref={view}
      collapsable={false}
      style={styles.filling}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      <EmptyStateViewport value={{ view, height, bottomClearance, scrollBy }}>
        {children}
      </EmptyStateViewport>
    </View>
  );
}

/** How far down the layers under the header begin. Without such layers, a page isn't drawn anew for it. */
function useHeaderHeight(isNeeded: boolean) {
  const measured = useRef(0);
  const [height, setHeight] = useState(0);
  useLayoutEffect(() => {
    if (isNeeded) setHeight(measured.current);
  }, [isNeeded]);
  return {
    top: isNeeded ? height : 0,
    measureHeader: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      measured.current = layout.height;
      if (isNeeded) setHeight(layout.height);
    },
  };
}

/**
 * Passes each offset on, first to those that asked for it. `report` stays the same function, or the
 * page's list would be drawn anew with the page.
 */
function useScrollReport(...tellPage: ScrollListener[]) {
  const [listeners] = useState(() => new Set<ScrollListener>());
  const page = useRef(tellPage);
  useLayoutEffect(() => {
    page.current = tellPage;
  });
  return {
    report: (offset: number) => {
      for (const tell of [...listeners, ...page.current]) tell(offset);
    },
    listen: (listener: ScrollListener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  filling: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  raised: { zIndex: zIndex.sticky },
  scrolled: { flexGrow: 1, paddingHorizontal: space[5] },
  overlay: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: zIndex.overlay,
    pointerEvents: 'none',
  },
});
