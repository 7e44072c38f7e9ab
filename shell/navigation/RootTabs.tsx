import { TabRouter, withLayoutContext } from 'expo-router';
import { useNavigationBuilder } from 'expo-router/react-navigation';
import { type ReactNode, startTransition, use, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { systemClock } from '@/platform/clock';
import { coveredPage } from '@/platform/coveredPage';
import { useIsScreenFocused } from '@/platform/screenFocus';
import { InertView } from '@/platform/views/inertView';
import { LateAppearance } from '@/presentation/appearance';
import { TabScreenContext } from '@/screenkit/page/screenContexts';
import { GateOpenContext } from '../signedIn/gateOpen';
import { outOfReach } from './outOfReach';
import { showTab, useShownTab } from './shownTabStore';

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
  const inFront = state.routes[state.index]?.name ?? '';
  const [opened, setOpened] = useState([inFront]);
  if (!opened.includes(inFront)) setOpened([...opened, inFront]);
  const drawn = state.routes.filter(
    ({ name }, place) => isOpen && (opened.includes(name) || place <= preloaded),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: it ends wherever the navigation leads.
  useLayoutEffect(() => showTab(null), [inFront]);

  return (
    <NavigationContent>
      <TabScreenContext value={true}>
        <View style={styles.tabs}>
          {drawn.map(({ key, name }) => (
            <Tab key={key} name={name} inFront={inFront} drawn={drawn.map((tab) => tab.name)}>
              {descriptors[key]?.render()}
            </Tab>
          ))}
        </View>
      </TabScreenContext>
    </NavigationContent>
  );
});

type TabProps = { name: string; inFront: string; drawn: string[]; children: ReactNode };

/**
 * A component of its own, so that a tab shows before the navigation has worked out where that
 * leads.
 */
function Tab({ name, inFront, drawn, children }: TabProps) {
  const chosen = useShownTab();
  const isShown = name === (chosen && drawn.includes(chosen) ? chosen : inFront);
  const [wasShown, setWasShown] = useState(false);
  if (isShown && !wasShown) setWasShown(true);
  // A screen reader finds it once the navigation has arrived, for what it presses may lead on from there.
  return (
    <InertView
      inert={!isShown && !wasShown}
      aria-hidden={name !== inFront}
      style={[styles.tab, !isShown && (wasShown ? styles.left : styles.behind)]}
    >
      <TabAppearance inFront={name === inFront}>{children}</TabAppearance>
    </InertView>
  );
}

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
  left: { ...coveredPage, zIndex: -1 },
});
