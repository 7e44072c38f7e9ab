import {
  type Ref,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { FlatList, type FlatListProps, StyleSheet, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { space } from '@/presentation/tokens/sizes';
import { ScreenScrollView } from './ScreenScrollView';
import { ScreenFooterContext, ScrollReportContext } from './screenContexts';
import { useLater } from './useLater';

type ScreenListProps<Item> = FlatListProps<Item> & {
  ref?: Ref<FlatList<Item>>;
  /** So many rows are drawn first, as the page opens and with each new `turn`: those that show. */
  inSight?: number;
  /** Begins another list, as a filter or a tab does. Told apart by identity. */
  turn?: unknown;
  /** Follows the list's offset on the interface thread. */
  scrollY?: SharedValue<number>;
  /** The space between two rows. */
  gap?: number;
  /** Goes to the end of the content whenever its height changes. */
  endInSight?: boolean;
};

/** Lists stop at their end by themselves. */
const BEYOND_THE_END = 100_000;

/**
 * How many screens of rows are drawn, with the one that shows in the middle. Most lists are opened
 * and left without a scroll. The first one draws the others before the fastest fling arrives there.
 */
const WINDOW_AT_REST = 3;
const WINDOW = 7;

/** The list of a `Screen` with `scroll={false}`, within the margins of every page. */
export function ScreenList<Item>({
  ref,
  data,
  inSight,
  turn,
  scrollY,
  gap,
  endInSight = false,
  windowSize = WINDOW,
  onScroll,
  onContentSizeChange,
  contentContainerStyle,
  ...list
}: ScreenListProps<Item>) {
  const { bottomClearance, footerClearance } = use(ScreenFooterContext);
  const report = use(ScrollReportContext);

  const reportStart = useEffectEvent(() => {
    if (list.initialScrollIndex == null) report(0);
  });
  useEffect(() => reportStart(), []);

  const isWhole = useLater(turn) === turn;
  const [hasScrolled, setHasScrolled] = useState(false);

  const view = useRef<FlatList<Item>>(null);
  useImperativeHandle(ref, () => view.current as FlatList<Item>);
  function goToEnd() {
    if (endInSight) view.current?.scrollToOffset({ offset: BEYOND_THE_END, animated: false });
  }
  // Before the first frame, or the content would jump after it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: browsers don't tell when the content grows by its padding alone
  useLayoutEffect(goToEnd, [endInSight, footerClearance]);

  return (
    <FlatList
      // Few rows at a time: measured with 540 learners and their faces, no frame is late.
      maxToRenderPerBatch={5}
      windowSize={hasScrolled ? windowSize : WINDOW_AT_REST}
      ItemSeparatorComponent={gap === undefined ? undefined : <View style={{ height: gap }} />}
      initialNumToRender={inSight}
      {...list}
      data={isWhole ? data : Array.from(data ?? []).slice(0, inSight)}
      ref={view}
      onContentSizeChange={(width, height) => {
        goToEnd();
        onContentSizeChange?.(width, height);
      }}
      scrollEventThrottle={16}
      onScroll={(event) => {
        setHasScrolled(true);
        report(event.nativeEvent.contentOffset.y);
        onScroll?.(event);
      }}
      contentContainerStyle={StyleSheet.flatten([
        styles.page,
        { paddingBottom: bottomClearance },
        contentContainerStyle,
        footerClearance > 0 && { paddingBottom: footerClearance },
      ])}
      renderScrollComponent={(props) => <ScreenScrollView {...props} scrollY={scrollY} />}
    />
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingHorizontal: space[5] },
});
