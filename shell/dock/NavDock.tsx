/*
 * Lays out the glass surface that is the bar when closed and bar plus menu when open. The outer
 * box has the full height from the start, and only the surface within it grows from the bottom
 * edge, driven by the chrome's `expand`. The menu is mounted ahead of its first opening, so that
 * opening it needn't wait for it to be built.
 */
import { startTransition, useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { systemClock } from '@/platform/clock';
import { LinearGradient } from '@/platform/views/linearGradient';
import { useWindowSize } from '@/platform/window';
import {
  BAR_RADIUS,
  DOCK_INSET,
  MENU_EDGE_INSET,
  panelTravelFor,
} from '@/presentation/swipeGeometry';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout, space, zIndex } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import type { NavTab } from './destinations';
import { NavBar } from './NavBar';
import { NavPanel } from './NavPanel';
import type { Chrome } from './useChrome';

const BAR_HEIGHT = layout.tabbarHeight;

type NavDockProps = {
  chrome: Chrome;
  activeTab: NavTab['id'] | null;
  /** The gap below the dock. */
  bottom: number;
  visible: boolean;
};

/** How long the first page may take before the closed menu is drawn, unless the teacher opens it. */
const MENU_AFTER_MS = 1000;

/** A surface of glass that grows upwards from the bar to hold the menu. */
export function NavDock({ chrome, activeTab, bottom, visible }: NavDockProps) {
  const { paint, gradient } = usePresentation();
  const { expand, panelHeight } = chrome;
  // Opening draws the menu at once; otherwise it waits for the timer in useMenuAhead.
  const holdsMenu = useMenuAhead(visible, chrome.drawerMounted);
  // While the menu is away, its marked tab may lag behind, so that changing tabs needn't wait for
  // the menu to render. Once it is mounted it gets the current tab.
  const earlierTab = useDeferredValue(activeTab);
  const menuTab = chrome.drawerMounted ? activeTab : earlierTab;
  const { top } = useSafeAreaInsets();
  // The height left for the menu between the safe area at the top and the dock, less a margin.
  const room = useWindowSize().height - top - bottom - space[5];
  // Until the panel has a height there is nothing to travel, and the dock is just the bar.
  const travel = panelHeight > 0 ? panelTravelFor(panelHeight) : 0;
  // Clamped, so that a value beyond either end can't stretch or shrink the surface: with a travel
  // of 300, an `expand` of 0.5 adds 150, and 1.1 adds 300.
  const growing = useAnimatedStyle(() => ({
    height: BAR_HEIGHT + travel * Math.min(1, Math.max(0, expand.get())),
  }));

  return (
    <View style={[styles.dock, { bottom, height: BAR_HEIGHT + travel }]}>
      <Animated.View style={[paint(styles.surface), growing]}>
        <LinearGradient
          colors={gradient([color.glassHighlight, 'rgba(255, 255, 255, 0)'])}
          style={styles.sheen}
        />
        <View style={styles.menu}>
          {holdsMenu && (
            <NavPanel chrome={chrome} activeTab={menuTab} maxHeight={room} visible={visible} />
          )}
        </View>
        <NavBar chrome={chrome} activeTab={activeTab} visible={visible} />
      </Animated.View>
    </View>
  );
}

/** Whether the menu is to be drawn. Once it is, it stays for the way back from the pages above. */
function useMenuAhead(visible: boolean, isWanted: boolean): boolean {
  const [isDrawn, setDrawn] = useState(false);
  // Set during render, so React renders again before it commits and the opened menu misses no
  // frame.
  if (isWanted && !isDrawn) setDrawn(true);
  useEffect(() => {
    // The wait starts anew whenever the dock becomes visible. What `after` returns serves as the
    // effect's cleanup. The transition lets more urgent updates interrupt the drawing of the menu.
    if (!visible) return;
    return systemClock.after(MENU_AFTER_MS, () => startTransition(() => setDrawn(true)));
  }, [visible]);
  return isDrawn;
}

/**
 * The surface clips what lies beyond its present height. The menu's lower corners are rounder by
 * less than the dock's, by exactly the inset, so both curves share a centre.
 */
const styles = StyleSheet.create({
  dock: {
    position: 'absolute',
    left: DOCK_INSET,
    right: DOCK_INSET,
    zIndex: zIndex.modal,
    pointerEvents: 'box-none',
  },
  surface: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    borderWidth: borderWidth.default,
    borderColor: color.glassBorder,
    borderRadius: BAR_RADIUS,
    backgroundColor: color.surfaceCard,
  },
  sheen: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: BAR_HEIGHT,
    borderTopLeftRadius: BAR_RADIUS,
    borderTopRightRadius: BAR_RADIUS,
    pointerEvents: 'none',
  },
  menu: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: MENU_EDGE_INSET,
    overflow: 'hidden',
    borderBottomLeftRadius: BAR_RADIUS - MENU_EDGE_INSET,
    borderBottomRightRadius: BAR_RADIUS - MENU_EDGE_INSET,
    pointerEvents: 'box-none',
  },
});
