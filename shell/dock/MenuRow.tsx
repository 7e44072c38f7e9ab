/*
 * Draws the menu's rows and the single highlight that lies beneath them. A row reports its layout,
 * presses and hovers to the shared selection under its id, and the highlight takes its place, size
 * and opacity from that selection's motion values. Rows and highlight therefore never speak to
 * each other directly.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useThemeColors } from '@/presentation/appearance';
import { PressSurface } from '@/presentation/PressSurface';
import { menuHoldMotion } from '@/presentation/tokens/motion';
import { type MenuSelection, usePressScale } from './useMenuSelection';

/** The highlight under the menu's rows. */
export function MenuHighlight({ selection }: { selection: MenuSelection }) {
  const { x, y, width, height, visible } = selection.motion;
  const { surfaceSunken } = useThemeColors();
  const scale = usePressScale(selection);
  // The values are read inside the animated style, so the highlight moves without a new render.
  // Half the height as radius gives round ends: 44 high means a radius of 22. The translation
  // stands before the scale, because after it the offsets would be scaled too.
  const place = useAnimatedStyle(() => ({
    width: width.get(),
    height: height.get(),
    borderRadius: height.get() / 2,
    opacity: visible.get(),
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  return (
    <Animated.View
      aria-hidden
      style={[styles.highlight, { backgroundColor: surfaceSunken }, place]}
    />
  );
}

type MenuRowProps = {
  selection: MenuSelection;
  /** The row's key in the selection. */
  id: string;
  children: ReactNode;
  radius: number;
  selected?: boolean;
  /** Both texts are translated already. */
  label: string;
  hint?: string;
  targetRef?: Ref<View>;
  onPress: () => void;
};

/** A row of the menu that the highlight goes to while it is held. */
export function MenuRow({
  selection,
  id,
  children,
  radius,
  selected,
  label,
  hint,
  targetRef,
  onPress,
}: MenuRowProps) {
  const { pressed, measure, previewHandlers } = selection;
  const { onPressIn, onPressOut, onHoverIn, onHoverOut } = previewHandlers(id);
  const scale = usePressScale(selection, id);
  const shrinking = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  // The outer view is the one measured, and its layout is relative to its parent. The shrinking
  // sits on an inner view, apart from the measured one.
  return (
    <View onLayout={({ nativeEvent }) => measure(id, nativeEvent.layout)}>
      <PressSurface
        targetRef={targetRef}
        role="button"
        aria-label={label}
        aria-selected={selected}
        accessibilityHint={hint}
        feedback={false}
        radius={radius}
        pressDelay={menuHoldMotion.holdDelay}
        onPress={onPress}
        onPressIn={() => {
          // Names the held row for whatever reads the selection, and null on release means that
          // none is held.
          pressed.set(id);
          onPressIn();
        }}
        onPressOut={() => {
          pressed.set(null);
          onPressOut();
        }}
        onHoverIn={onHoverIn}
        onHoverOut={onHoverOut}
      >
        <Animated.View style={shrinking}>{children}</Animated.View>
      </PressSurface>
    </View>
  );
}

/**
 * Placed at the corner, so that x and y alone decide where it lies. It takes no touches, which
 * belong to the rows.
 */
const styles = StyleSheet.create({
  highlight: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
