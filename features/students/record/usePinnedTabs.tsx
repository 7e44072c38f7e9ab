import { useRef, useState } from 'react';
import type {
  FlatList,
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
} from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { afterNextFrame } from '@/platform/clock';
import { InertView } from '@/platform/views/inertView';
import type { RecordRow } from './recordRows';
import { type RecordTab, StudentRecordTabs } from './StudentRecordTabs';
import { usePinnedHeaderMotion } from './usePinnedHeaderMotion';

/**
 * `head` is what stands above the tabs in the list: the offset at which they reach the header. `page`
 * is the height of the list itself.
 */
type Heights = { head: number; page: number };

const UNKNOWN: Heights = { head: 0, page: 0 };

type PinnedTabs = {
  tab: RecordTab;
  /** The tab of the copy that is hidden. */
  laterTab: RecordTab;
  onTab: (tab: RecordTab) => void;
};

/**
 * The tabs of a learner's page. They scroll with its list up to the header, where a copy of them takes
 * over: fingers and screen readers meet one of the two. The other one may follow later.
 */
export function usePinnedTabs({ tab, laterTab, onTab }: PinnedTabs) {
  const list = useRef<FlatList<RecordRow>>(null);
  const offset = useRef(0);
  const measured = useRef(UNKNOWN);
  const [{ head, page }, setHeights] = useState(UNKNOWN);
  const [hasMoved, setMoved] = useState(false);
  const [isPinned, setPinned] = useState(false);
  const [wasScrolled, setWasScrolled] = useState(false);
  const { scrollY, inlineOpacity, pinnedOpacity, ...pinned } = usePinnedHeaderMotion(head);
  const inline = useAnimatedStyle(() => ({ opacity: inlineOpacity.get() }));

  const isBeyond = (height: number) => height > 0 && offset.current >= height;
  function measure(heights: Partial<Heights>) {
    measured.current = { ...measured.current, ...heights };
    // They matter once the page is scrolled, and its first frame need not be drawn twice for them.
    afterNextFrame(() => {
      setHeights(measured.current);
      setPinned(isBeyond(measured.current.head));
    });
  }
  function changeTab(next: RecordTab) {
    const top = measured.current.head;
    if (isBeyond(top)) list.current?.scrollToOffset({ offset: top, animated: false });
    setWasScrolled(offset.current > 0);
    onTab(next);
  }

  return {
    changeTab,
    /** When the tab was chosen: then more than the first screenful of it is in sight. */
    wasScrolled,
    /** Measures the last thing above the tabs. */
    onHeadLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      measure({ head: layout.y + layout.height }),
    listProps: {
      ref: list,
      scrollY,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset.current = nativeEvent.contentOffset.y;
        setMoved(true);
        setPinned(isBeyond(measured.current.head));
      },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) =>
        measure({ page: nativeEvent.layout.height }),
      // However little a tab holds, the list can't slide back and take the tabs off the header.
      contentContainerStyle: { minHeight: head + page },
    },
    inlineTabs: (
      <InertView inert={isPinned}>
        <Animated.View style={inline}>
          <StudentRecordTabs value={isPinned ? laterTab : tab} onChange={changeTab} />
        </Animated.View>
      </InertView>
    ),
    // Most records are read without a scroll. A finger takes far longer to the header than the copy.
    pinnedHeader:
      head > 0 && hasMoved
        ? {
            ...pinned,
            visible: true,
            opacity: pinnedOpacity,
            interactive: isPinned,
            children: <StudentRecordTabs value={isPinned ? tab : laterTab} onChange={changeTab} />,
          }
        : undefined,
  };
}
