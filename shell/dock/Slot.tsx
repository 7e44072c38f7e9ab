import type { Ref } from 'react';
import { StyleSheet, type View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, withSpring } from 'react-native-reanimated';
import { useFontScale } from '@/platform/fontScale';
import { useReduceMotion } from '@/platform/reduceMotion';
import { settlingSpring } from '@/platform/spring';
import { FittingText } from '@/platform/views/fittingText';
import { PressSurface } from '@/presentation/PressSurface';
import { CHIP_GUTTER, CHIP_HEIGHT, CHIP_RADIUS } from '@/presentation/swipeGeometry';
import { color } from '@/presentation/tokens/colours';
import { navHoldMotion } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { fontRN, fontSize } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { TABS } from './destinations';
import { NavIcon } from './NavIcon';
import type { SlotKey } from './slots';

const PRESS_SPRING = settlingSpring(navHoldMotion.duration, { overshootClamping: true });
/** Larger type than this does not fit into the dock. */
const LARGEST_TYPE = 1.3;

type SlotProps = {
  slot: SlotKey;
  /** Its tab is open, or the menu is. */
  active: boolean;
  pressedKey: SharedValue<SlotKey | null>;
  targetRef?: Ref<View>;
  onActivate: () => void;
  onHoverIn: () => void;
  onHoverOut: () => void;
};

/** A place in the dock's bar. The bar itself answers the finger. */
export function Slot({ slot, active, pressedKey, ...target }: SlotProps) {
  const { paint, text } = usePresentation();
  const reduceMotion = useReduceMotion();
  const typeSize = Math.min(1, LARGEST_TYPE / useFontScale());
  const pressed = useAnimatedStyle(() => ({
    transform: [
      {
        scale: withSpring(
          pressedKey.get() === slot && !reduceMotion ? navHoldMotion.pressScale : 1,
          PRESS_SPRING,
        ),
      },
    ],
  }));

  const tab = TABS.find(({ id }) => id === slot);
  const label = tab ? text(tab.label, 'navigation') : text('Menu');
  const semantics = tab
    ? ({ role: 'tab', 'aria-label': label, 'aria-selected': active } as const)
    : ({
        role: 'button',
        'aria-label': text(active ? 'Close Menu' : 'Open Menu'),
        'aria-expanded': active,
      } as const);
  return (
    <PressSurface
      {...semantics}
      {...target}
      feedback={false}
      radius={CHIP_RADIUS}
      containerStyle={styles.place}
      faceStyle={styles.target}
    >
      <Animated.View style={[styles.content, pressed]}>
        <NavIcon name={tab?.glyph ?? 'menu'} active={active} />
        <FittingText
          leastScale={0.8}
          style={[
            paint([styles.label, active && styles.activeLabel]),
            { fontSize: fontSize.xs * typeSize, lineHeight: LINE * typeSize },
          ]}
        >
          {label}
        </FittingText>
      </Animated.View>
    </PressSurface>
  );
}

const LINE = fontSize.xs + space[1];

const styles = StyleSheet.create({
  place: { flex: 1, alignSelf: 'center', marginHorizontal: CHIP_GUTTER },
  target: { height: CHIP_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  // The round ends of the slot cut what stands in its lower corners.
  content: {
    alignItems: 'center',
    gap: space[0.5],
    width: '100%',
    paddingHorizontal: space[1.5],
  },
  label: { maxWidth: '100%', fontFamily: fontRN.sansSemibold, color: color.secondary },
  activeLabel: { fontFamily: fontRN.sansBold, color: color.textPrimary },
});
