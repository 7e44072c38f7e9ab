import { TabList, TabSlot, Tabs, TabTrigger } from 'expo-router/ui';
import { type ComponentProps, startTransition, use, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { TabScreenContext } from '@/screenkit/page/screenContexts';
import { GateOpenContext } from '../signedIn/gateOpen';
import { outOfReach } from './outOfReach';

/** When the second and the third tab are drawn, unless the teacher opens them earlier. */
const PRELOAD_AFTER_MS = [1500, 3000];

/** The three tabs. The dock switches between them, so they need no bar of their own. */
export function RootTabs() {
  const isOpen = use(GateOpenContext);
  const preloaded = usePreloadedTabs(isOpen);
  const renderTab: RenderTab = (tab, { index, isFocused, loaded }) =>
    isOpen && (loaded || isFocused || index <= preloaded) ? (
      <View aria-hidden={!isFocused} style={[styles.tab, !isFocused && styles.behind]}>
        {tab.render()}
      </View>
    ) : null;

  return (
    <Tabs options={{ backBehavior: 'history' }}>
      <TabScreenContext value={true}>
        <TabSlot detachInactiveScreens={false} renderFn={renderTab} />
      </TabScreenContext>
      <TabList style={styles.list}>
        <TabTrigger name="home" href="/" />
        <TabTrigger name="classes" href="/classes" />
        <TabTrigger name="students" href="/students" />
      </TabList>
    </Tabs>
  );
}

type RenderTab = NonNullable<ComponentProps<typeof TabSlot>['renderFn']>;

/** The last tab, by its place, that may be drawn before it is opened. */
function usePreloadedTabs(isOpen: boolean): number {
  const [last, setLast] = useState(0);
  useEffect(() => {
    if (!isOpen) return;
    const timers = PRELOAD_AFTER_MS.map((delayMs, earlier) =>
      systemClock.after(delayMs, () => startTransition(() => setLast(earlier + 1))),
    );
    return () => {
      for (const cancel of timers) cancel();
    };
  }, [isOpen]);
  return last;
}

const styles = StyleSheet.create({
  tab: StyleSheet.absoluteFill,
  // Still laid out, so that it opens without a jump.
  behind: { ...outOfReach, zIndex: -1 },
  list: { display: 'none' },
});
