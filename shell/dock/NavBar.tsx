/*
 * Draws the tabs and the menu button in one row and turns touches on it into navigation or into
 * opening the menu. useNavSelection supplies the pill that marks a slot, and useNavHold supplies
 * the gestures, the pressed slot and the styles that follow a finger. Both ways of choosing, by
 * gesture or by a slot's own activation, go through the hold, while the chrome carries out the
 * result.
 */
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { InertView } from '@/platform/views/inertView';
import { useWindowSize } from '@/platform/window';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, layout } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { SlidingSelection } from '@/screenkit/selection/SlidingSelection';
import { type NavTab, TABS } from './destinations';
import { Slot } from './Slot';
import { SLOT_ROW_INSET, type SlotKey } from './slots';
import type { Chrome } from './useChrome';
import { useNavHold } from './useNavHold';
import { useNavSelection } from './useNavSelection';

type NavBarProps = { chrome: Chrome; activeTab: NavTab['id'] | null; visible: boolean };

/** The dock's lower row: the tabs, and the button that opens the menu above them. */
export function NavBar({ chrome, activeTab, visible }: NavBarProps) {
  const { paint } = usePresentation();
  const { width: windowWidth } = useWindowSize();
  const { drawerOpen, contentMix, barGesture, menuButton } = chrome;
  const selection = useNavSelection(activeTab, windowWidth, visible);
  const hold = useNavHold({
    selection,
    active: activeTab,
    windowWidth,
    visible,
    // The menu's key matches no tab, so it falls through to the toggle. A drag that ends on the
    // menu button while the menu is open does nothing, so it can't close the menu; a tap there
    // still toggles it.
    onCommit(key, fromDrag) {
      const tab = TABS.find(({ id }) => id === key);
      if (tab) chrome.go(tab.href);
      else if (!(fromDrag && drawerOpen)) chrome.toggleDrawer();
    },
  });
  // The row fades out as the menu's content comes in: a mix of 0.25 leaves it at 0.75.
  const fading = useAnimatedStyle(() => ({ opacity: 1 - contentMix.get() }));

  // The menu slot counts as active while the menu is open, whichever tab is marked. It alone gets
  // the ref to the menu button.
  const slotOf = (key: SlotKey) => (
    <Slot
      key={key}
      slot={key}
      active={key === 'menu' ? drawerOpen : key === activeTab}
      pressedKey={hold.pressedKey}
      targetRef={key === 'menu' ? menuButton : undefined}
      onActivate={() => hold.activate(key)}
      {...hold.hoverHandlers(key)}
    />
  );
  // The tap may be recognised beside the others, but the bar's own gesture gets its turn only once
  // the drag has failed. The pill and the held mark come before the slots, so they are painted
  // beneath the icons. While the menu is open the row takes no touches.
  return (
    <GestureDetector
      gesture={Gesture.Simultaneous(hold.tap, Gesture.Exclusive(hold.drag, barGesture))}
    >
      <Animated.View style={[styles.bar, { pointerEvents: drawerOpen ? 'none' : 'auto' }, fading]}>
        <Animated.View style={[styles.layer, hold.pillStyle]}>
          <SlidingSelection motion={selection.pill} round surface="sunken" />
        </Animated.View>
        <Animated.View aria-hidden style={[paint(styles.held), hold.heldStyle]} />
        <InertView inert={drawerOpen} style={styles.slots}>
          <View role="tablist" style={styles.tabs}>
            {TABS.map(({ id }) => slotOf(id))}
          </View>
          <View style={styles.menu}>{slotOf('menu')}</View>
        </InertView>
      </Animated.View>
    </GestureDetector>
  );
}

/**
 * The surface around the bar is as high as the tab bar with its borders included, so both borders
 * are taken off here to fit inside them.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: layout.tabbarHeight - 2 * borderWidth.default,
    paddingHorizontal: SLOT_ROW_INSET,
  },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  held: {
    position: 'absolute',
    top: 0,
    left: 0,
    pointerEvents: 'none',
    backgroundColor: color.surfaceSunken,
  },
  slots: { flex: 1, flexDirection: 'row' },
  // All four slots are equally wide.
  tabs: { flex: TABS.length, flexDirection: 'row' },
  menu: { flex: 1, flexDirection: 'row' },
});
