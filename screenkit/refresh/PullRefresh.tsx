import { createContext, type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, type NativeGesture } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { usePullTouches } from '@/platform/pullTouches';
import type { PullRefreshControl } from './usePullRefresh';

/** The gesture that the view that scrolls inside shares its touches through. */
export const PullScrollContext = createContext<NativeGesture | null>(null);

type PullRefreshProps = { control: PullRefreshControl; children: ReactNode };

/** Lets its content, a page or a list, be pulled down. */
export function PullRefresh({ control, children }: PullRefreshProps) {
  const host = useRef<View>(null);
  usePullTouches(host, control.wantsTouch);

  return (
    <GestureDetector gesture={control.gesture} touchAction="auto">
      <View ref={host} aria-busy={control.refreshing} style={styles.host}>
        <Animated.View style={[styles.content, control.contentStyle]}>
          <PullScrollContext value={control.scrolling}>{children}</PullScrollContext>
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  host: { flex: 1, overflow: 'hidden' },
  content: { flex: 1 },
});
