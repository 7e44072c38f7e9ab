import { useRef, useState } from 'react';
import type {
  FlatList,
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
} from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { InertView } from '@/platform/inertView';
import type { RecordRow } from './recordRows';
import { type RecordTab, StudentRecordTabs } from './StudentRecordTabs';
import { usePinnedHeaderMotion } from './usePinnedHeaderMotion';

/**
 * The tabs of a learner's page. They scroll with its list up to the header, where a copy of them takes
 * over: fingers and screen readers meet one of the two.
 */
export function usePinnedTabs(tab: RecordTab, onTab: (tab: RecordTab) => void) {
  const list = useRef<FlatList<RecordRow>>(null);
  const offset = useRef(0);
  /** Of what stands above the tabs in the list: the offset at which they reach the header. */
  const [headHeight, setHeadHeight] = useState(0);
  const [pageHeight, setPageHeight] = useState(0);
  const [isPinned, setPinned] = useState(false);
  const { scrollY, inlineOpacity, pinnedOpacity, ...pinned } = usePinnedHeaderMotion(headHeight);
  const inline = useAnimatedStyle(() => ({ opacity: inlineOpacity.get() }));

  const isBeyond = (height: number) => height > 0 && offset.current >= height;
  function changeTab(next: RecordTab) {
    if (next === tab) return;
    if (isBeyond(headHeight)) list.current?.scrollToOffset({ offset: headHeight, animated: false });
    onTab(next);
  }
  const tabs = <StudentRecordTabs value={tab} onChange={changeTab} />;

  return {
    changeTab,
    onHeadLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      const { height } = nativeEvent.layout;
      setHeadHeight(height);
      setPinned(isBeyond(height));
    },
    listProps: {
      ref: list,
      scrollY,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset.current = nativeEvent.contentOffset.y;
        setPinned(isBeyond(headHeight));
      },
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setPageHeight(nativeEvent.layout.height),
      // However little a tab holds, the list can't slide back and take the tabs off the header.
      contentContainerStyle: { minHeight: headHeight + pageHeight },
    },
    inlineTabs: (
      <InertView inert={isPinned}>
        <Animated.View style={inline}>{tabs}</Animated.View>
      </InertView>
    ),
    pinnedHeader: {
      ...pinned,
      visible: headHeight > 0,
      opacity: pinnedOpacity,
      interactive: isPinned,
      children: tabs,
    },
  };
}
