import { type Href, useRouter } from 'expo-router';
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { Gesture, type PanGesture } from 'react-native-gesture-handler';
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { onHardwareBack } from '@/platform/hardwareBack';
import { moveFocus } from '@/platform/moveFocus';
import { settlingSpring } from '@/platform/spring';
import { PANEL_RISE, panelTravelFor, SWIPE_SLOP } from '@/presentation/swipeGeometry';
import { navMenuMotion } from '@/presentation/tokens/motion';
import { DOUBLE_TAP_MS } from '@/presentation/useSeen';
import { CLOSED, useDrawerStore } from './drawerStore';
import { opensOnRelease, revealsContent } from './panelMotion';

/** What the dock's parts know of the menu panel, and do with it. */
export type Chrome = {
  /** The panel is open or opening. */
  drawerOpen: boolean;
  /** The panel is on the screen, even if it closes. */
  drawerMounted: boolean;
  /** How far the dock has grown from its bar, 0, to the whole panel, 1. */
  expand: SharedValue<number>;
  /** How far the panel's content has taken the place of the bar's, from 0 to 1. */
  contentMix: SharedValue<number>;
  /** The height of the panel's body, 0 until it is measured. */
  panelHeight: number;
  measurePanel: (height: number) => void;
  barGesture: PanGesture;
  panelGesture: PanGesture;
  toggleDrawer: () => void;
  closeAll: () => void;
  /** Closes the panel at once and opens an address. */
  go: (href: Href) => void;
  /** Where the keyboard and the screen reader go when the panel opens, and when it closes. */
  firstRow: RefObject<View | null>;
  menuButton: RefObject<View | null>;
};

const CROSSFADE = {
  duration: navMenuMotion.crossfadeDuration,
  easing: Easing.bezier(0.32, 0.72, 0, 1),
};

/** The state and the motion of the menu panel, which only shows while `enabled`. */
export function useChrome(enabled: boolean, pathname: string) {
  const router = useRouter();
  const drawer = useDrawerStore();
  const [panelHeight, setPanelHeight] = useState(0);
  const [pending, setPending] = useState<{ from: string; href: Href } | null>(null);
  const newestReport = useRef(0);

  /** Reports may overtake each other on their way from the interface thread. */
  function report(revision: number, open: boolean, mounted: boolean) {
    if (revision < newestReport.current) return;
    newestReport.current = revision;
    useDrawerStore.setState((known) =>
      known.open === open && known.mounted === mounted ? known : { open, mounted },
    );
  }
  const { settle, reset, toggle, makeDrag, dragTravel, expand, contentMix } =
    usePanelMotion(report);

  useLayoutEffect(() => {
    if (!enabled) scheduleOnUI(reset);
  }, [enabled, reset]);
  useLayoutEffect(() => () => useDrawerStore.setState(CLOSED), []);

  const answersBack = enabled && drawer.mounted;
  // Before the panel is seen, or a quick press would leave the screen.
  useLayoutEffect(() => {
    if (!answersBack) return;
    return onHardwareBack(() => {
      scheduleOnUI(settle, false);
      return true;
    });
  }, [answersBack, settle]);

  // The navigation has arrived, wherever it led.
  if (pending && pending.from !== pathname) setPending(null);
  // Read by `go` when it is called: the dock isn't drawn again for an address that it leads to.
  const place = useRef({ pathname, isLeaving: false });
  useLayoutEffect(() => {
    place.current = { pathname, isLeaving: pending !== null };
  }, [pathname, pending]);

  const menuFocus = useMenuFocus(drawer.open);
  // React Compiler remembers each arrow function by itself, but methods only with the whole object:
  // the menu's rows would be drawn anew whenever the dock shows or hides.
  const chrome: Chrome = {
    drawerOpen: drawer.open,
    drawerMounted: drawer.mounted,
    expand,
    contentMix,
    panelHeight,
    measurePanel: (height) => {
      dragTravel.set(panelTravelFor(height));
      setPanelHeight(height);
    },
    // A finger that is still down when the dock hides must not open the menu under a screen.
    barGesture: makeDrag().enabled(enabled),
    panelGesture: makeDrag().enabled(enabled),
    toggleDrawer: () => scheduleOnUI(toggle),
    closeAll: () => {
      // At once, so that a sheet that opens from the menu gives the focus back to its button.
      useDrawerStore.setState({ open: false });
      scheduleOnUI(settle, false);
    },
    go: (href) => {
      useDrawerStore.setState(CLOSED);
      scheduleOnUI(reset);
      // With another navigation on its way, the open address has to be asked for again.
      const { pathname: from, isLeaving } = place.current;
      if (href === from && !isLeaving) return;
      setPending({ from, href });
      router.navigate(href);
    },
    ...menuFocus,
  };
  return { chrome, navigationTarget: pending?.from === pathname ? pending.href : null };
}

/** Leads the keyboard and the screen reader into the menu, and back to its button. */
function useMenuFocus(isOpen: boolean) {
  const firstRow = useRef<View>(null);
  const menuButton = useRef<View>(null);
  const wasOpen = useRef(isOpen);
  useLayoutEffect(() => {
    if (isOpen === wasOpen.current) return;
    wasOpen.current = isOpen;
    moveFocus((isOpen ? firstRow : menuButton).current);
  }, [isOpen]);
  return { firstRow, menuButton };
}

/** The panel's spring, drags and crossfade, all on the interface thread. */
function usePanelMotion(report: (revision: number, open: boolean, mounted: boolean) => void) {
  const expand = useSharedValue(0);
  const contentMix = useSharedValue(0);
  const contentShown = useSharedValue(false);
  const present = useSharedValue(false);
  const targetOpen = useSharedValue(false);
  /** Rises with every step that takes over from the one before. */
  const revision = useSharedValue(0);
  const dragTravel = useSharedValue<number>(PANEL_RISE);
  const dragFrom = useSharedValue(0);
  const dragOrigin = useSharedValue(0);
  const dragging = useSharedValue(false);
  const openedAt = useSharedValue(0);

  function settle(open: boolean, velocity = 0) {
    'worklet';
    const mine = revision.get() + 1;
    revision.set(mine);
    dragging.set(false);
    targetOpen.set(open);
    if (open) present.set(true);
    scheduleOnRN(report, mine, open, present.get());
    const spring = settlingSpring(navMenuMotion.duration, { overshootClamping: true, velocity });
    expand.set(
      withSpring(open ? 1 : 0, spring, (arrived) => {
        if (!arrived || open || revision.get() !== mine) return;
        present.set(false);
        scheduleOnRN(report, mine, false, false);
      }),
    );
  }

  function reset() {
    'worklet';
    const mine = revision.get() + 1;
    revision.set(mine);
    dragging.set(false);
    cancelAnimation(expand);
    cancelAnimation(contentMix);
    contentMix.set(0);
    contentShown.set(false);
    targetOpen.set(false);
    present.set(false);
    expand.set(0);
    scheduleOnRN(report, mine, false, false);
  }

  function toggle() {
    'worklet';
    const now = Date.now();
    const isOpen = targetOpen.get();
    // The second tap of a hurried hand may come before the open menu lies over the bar.
    if (isOpen && now - openedAt.get() < DOUBLE_TAP_MS) return;
    openedAt.set(now);
    settle(!isOpen);
  }

  useAnimatedReaction(
    () => {
      const isWanted = present.get() && (targetOpen.get() || dragging.get());
      return isWanted && revealsContent(expand.get() * dragTravel.get(), contentShown.get());
    },
    (shows) => {
      if (shows === contentShown.get()) return;
      contentShown.set(shows);
      contentMix.set(withTiming(shows ? 1 : 0, CROSSFADE));
    },
  );

  const makeDrag = () =>
    Gesture.Pan()
      .activeOffsetY([-SWIPE_SLOP, SWIPE_SLOP])
      .failOffsetX([-SWIPE_SLOP, SWIPE_SLOP])
      .onStart(({ translationY }) => {
        cancelAnimation(expand);
        revision.set(revision.get() + 1);
        dragging.set(true);
        dragFrom.set(expand.get());
        dragOrigin.set(translationY);
        present.set(true);
        scheduleOnRN(report, revision.get(), targetOpen.get(), true);
      })
      .onUpdate(({ translationY }) => {
        if (!dragging.get()) return;
        const grown = dragFrom.get() - (translationY - dragOrigin.get()) / dragTravel.get();
        expand.set(Math.min(1, Math.max(0, grown)));
      })
      .onEnd(({ velocityY }) => {
        if (!dragging.get()) return;
        const open = opensOnRelease({
          velocityY,
          expand: expand.get(),
          wasOpen: targetOpen.get(),
        });
        settle(open, -velocityY / dragTravel.get());
      })
      .onFinalize(() => {
        if (dragging.get()) settle(targetOpen.get());
      });

  return { expand, contentMix, dragTravel, settle, reset, toggle, makeDrag };
}
