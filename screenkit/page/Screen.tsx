import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useIsTabScreen } from './screenContexts';

/** What stays free at the end of a tab screen's content for the floating navigation dock. */
export const NAV_CLEARANCE = 112;

/** A layer pinned under the header, whose motion the screen drives. */
export type PinnedHeader = {
  visible: boolean;
  /** False lets touches through while it shows. */
  interactive?: boolean;
  opacity?: SharedValue<number>;
  /** How far it is shifted down. */
  offset?: SharedValue<number>;
  blurOpacity?: SharedValue<number>;
  children: ReactNode;
};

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
  titleCollapseAt?: number;
  /** Each change takes the page back to its top. */
  scrollKey?: unknown;
  /** False leaves out the hairline under the header. */
  headerRule?: boolean;
  /** A band pinned under the header: a step indicator, a toolbar. */
  headerAccessory?: ReactNode;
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
export function Screen({ children, scroll = true, header, footer, ...page }: ScreenProps) {
  const { paint } = usePresentation();
  const { top, bottom } = useSafeAreaInsets();
  const isTab = useIsTabScreen();
  const view = useRef<View>(null);
  const [footerHeight, setFooterHeight] = useState(0);

  const clearance =
    (page.navClearance ?? isTab)
      ? NAV_CLEARANCE + bottom
      : (footer ? footerHeight : bottom) + space[6];
  const paddingTop = header ? 0 : top;

  return (
    <View ref={view} style={paint(styles.page)}>
      {header}
      {page.headerAccessory}
      {scroll ? (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, { paddingTop, paddingBottom: clearance }]}
        >
          {children}
        </ScrollView>
      ) : (
        <View style={[styles.body, { paddingTop }]}>{children}</View>
      )}
      {footer && (
        <View
          style={[styles.footer, { paddingBottom: bottom + space[3] }]}
          onLayout={({ nativeEvent }) => setFooterHeight(Math.ceil(nativeEvent.layout.height))}
        >
          {footer}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  content: { flexGrow: 1, paddingHorizontal: space[5] },
  body: { flex: 1 },
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: space[5],
    paddingTop: space[3],
  },
});
