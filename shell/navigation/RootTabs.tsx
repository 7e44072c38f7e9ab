import { TabRouter, withLayoutContext } from 'expo-router';
import { useNavigationBuilder } from 'expo-router/react-navigation';
import { type ReactNode, startTransition, use, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { LateAppearance } from '@/presentation/appearance';
import { TabScreenContext } from '@/screenkit/page/screenContexts';
import { GateOpenContext } from '../signedIn/gateOpen';
import { outOfReach } from './outOfReach';

/** When the second and the third tab are drawn, unless the teacher opens them earlier. */
const PRELOAD_AFTER_MS = [1500, 3000];

/** The three tabs. The dock switches between them, so they need no bar of their own. */
export const RootTabs = withLayoutContext(({ children }: { children: ReactNode }) => {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(TabRouter, {
    children,
    backBehavior: 'history',
  });
  const isOpen = use(GateOpenContext);
  const preloaded = usePreloadedTabs(isOpen);
  const inFront = state.routes[state.index]?.key;
  const [opened, setOpened] = useState([inFront]);
  if (!opened.includes(inFront)) setOpened([...opened, inFront]);

  return (
    <NavigationContent>
      <TabScreenContext value={true}>
        <View style={styles.tabs}>
          {state.routes.map(
            ({ key }, place) =>
              isOpen &&
              (opened.includes(key) || place <= preloaded) && (
                <View
                  key={key}
                  aria-hidden={key !== inFront}
                  style={[styles.tab, key !== inFront && styles.behind]}
                >
                  <TabAppearance inFront={key === inFront}>
                    {descriptors[key]?.render()}
                  </TabAppearance>
                </View>
              ),
          )}
        </View>
      </TabScreenContext>
    </NavigationContent>
  );
});

function TabAppearance({ inFront, children }: { inFront: boolean; children: ReactNode }) {
  // Whole pages lie above the tabs.
  const areTabsInFront = useIsScreenFocused();
  return <LateAppearance inSight={inFront && areTabsInFront}>{children}</LateAppearance>;
}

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
  tabs: { flex: 1 },
  tab: StyleSheet.absoluteFill,
  // Still laid out, so that it opens without a jump.
  behind: { ...outOfReach, zIndex: -1 },
});
