import { type ReactElement, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, VirtualizedList } from 'react-native';
import { systemClock } from '@/platform/clock';
import { InertView } from '@/platform/views/inertView';

export type PagerHandle = { goTo: (page: number, animated: boolean) => void };

type PagerProps = {
  ref: Ref<PagerHandle>;
  /** The width of a page. */
  width: number;
  height: number;
  count: number;
  /** The page in sight. The others can't be reached until they come. */
  page: number;
  renderPage: (page: number) => ReactElement;
  /** The teacher has swiped to a page. */
  onPage: (page: number) => void;
};

/** How long there must be no scroll event before the pages count as at rest. */
const REST_MS = 80;

/** Pages that are swiped sideways. However many there are, only those near the sight are drawn. */
export function Pager({ ref, width, height, count, page, renderPage, onPage }: PagerProps) {
  const list = useRef<VirtualizedList<number>>(null);
  const cancelRest = useRef(() => {});

  useImperativeHandle(ref, () => ({
    goTo: (next, animated) => list.current?.scrollToOffset({ offset: next * width, animated }),
  }));

  useEffect(() => () => cancelRest.current(), []);

  function reportAtRest(offset: number) {
    const shown = Math.round(offset / width);
    // A finger may rest between two pages.
    const isBetween = Math.abs(offset - shown * width) > 1;
    if (!isBetween && shown !== page) onPage(shown);
  }

  return (
    <VirtualizedList
      ref={list}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      bounces={false}
      overScrollMode="never"
      getItemCount={() => count}
      getItem={(_, index) => index}
      keyExtractor={String}
      getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
      initialScrollIndex={page}
      initialNumToRender={1}
      maxToRenderPerBatch={1}
      windowSize={3}
      extraData={page}
      renderItem={({ item }) => (
        <InertView inert={item !== page} aria-hidden={item !== page} style={{ width, height }}>
          {renderPage(item)}
        </InertView>
      )}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const { x } = nativeEvent.contentOffset;
        cancelRest.current();
        cancelRest.current = systemClock.after(REST_MS, () => reportAtRest(x));
      }}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
