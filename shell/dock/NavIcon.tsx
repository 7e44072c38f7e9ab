/*
 * Draws one glyph from stacked layers and moves between its outlined and its solid look. A single
 * shared value, `fill`, fades the solid layers in while the outlined detail fades out, and a
 * separate scale makes the glyph spring when it becomes active. Which paths are filled and whether
 * the body springs along with the detail is decided by the glyph's own data.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { Path, Svg } from 'react-native-svg';
import { useReduceMotion } from '@/platform/reduceMotion';
import { settlingSpring } from '@/platform/spring';
import { useThemeColors } from '@/presentation/appearance';
import { color } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { ICON_SIZE } from '@/presentation/tokens/sizes';
import { GLYPH_STROKE, NAV_GLYPHS, type NavGlyph, type NavGlyphName } from './navGlyphs';

const SIZE = ICON_SIZE.lg;
/**
 * A damping ratio below 1 lets the spring overshoot before it settles, which is what shows as a
 * pop.
 */
const POP = settlingSpring(500, { dampingRatio: 0.45 });

/** A glyph of the navigation: an outline that turns solid, with a spring, when it becomes active. */
export function NavIcon({ name, active }: { name: NavGlyphName; active: boolean }) {
  const glyph: NavGlyph = NAV_GLYPHS[name];
  const { textPrimary } = useThemeColors();
  // The solid layers come with the first time that it is active.
  const [wasActive, setWasActive] = useState(active);
  // Set during render, so the solid layers are there before the fade begins. It is never set back,
  // since they are still needed to fade out.
  if (active && !wasActive) setWasActive(true);
  const fill = useFill(active);
  const pop = usePop(active, glyph);
  const solid = useAnimatedStyle(() => ({ opacity: fill.get() }));
  // The complement of the solid layers: at a fill of 0.3 the outlined detail shows at 0.7.
  const outlined = useAnimatedStyle(() => ({ opacity: 1 - fill.get() }));

  // The body keeps its outline in both states, and only the solid layer beneath it fades.
  const body = (
    <>
      {glyph.fills && wasActive && (
        <Animated.View style={[styles.layer, solid]}>
          <Drawing box={glyph.box} paths={glyph.body} fill={textPrimary} />
        </Animated.View>
      )}
      <View style={styles.layer}>
        <Drawing box={glyph.box} paths={glyph.body} stroke={textPrimary} />
      </View>
    </>
  );
  // The body is drawn once, either outside the scaled view, where it stays still, or inside it.
  return (
    <View aria-hidden style={styles.frame}>
      {!glyph.bodyPops && body}
      <Animated.View style={[styles.layer, pop]}>
        {glyph.bodyPops && body}
        <Animated.View style={[styles.layer, outlined]}>
          <Drawing box={glyph.box} paths={glyph.detail} stroke={textPrimary} />
        </Animated.View>
        {wasActive && (
          <Animated.View style={[styles.layer, solid]}>
            <Drawing box={glyph.box} paths={glyph.detail} stroke={color.primary} />
          </Animated.View>
        )}
      </Animated.View>
    </View>
  );
}

function useFill(active: boolean) {
  const reduceMotion = useReduceMotion();
  const fill = useSharedValue(active ? 1 : 0);
  // On the first run the value is already at its goal, so nothing visibly moves. With reduced
  // motion the change takes no time.
  useEffect(() => {
    const motion = {
      duration: reduceMotion ? 0 : duration.base,
      easing: Easing.out(Easing.cubic),
    };
    fill.set(withTiming(active ? 1 : 0, motion));
  }, [active, reduceMotion, fill]);
  return fill;
}

/** Springs about the glyph's own centre, but not when it is first drawn. */
function usePop(active: boolean, { box, popCentre }: NavGlyph) {
  const reduceMotion = useReduceMotion();
  const scale = useSharedValue(1);
  // Starts with the present state, so an icon that is active when first drawn doesn't count as
  // having become so.
  const wasActive = useRef(active);
  useEffect(() => {
    const hasBecomeActive = active && !wasActive.current;
    // Kept up to date on each run, so a change of the motion setting alone doesn't set off a
    // spring.
    wasActive.current = active;
    // A spring under way is stopped and put to full size, or the glyph could stay shrunken.
    if (reduceMotion) {
      cancelAnimation(scale);
      scale.set(1);
    } else if (hasBecomeActive) {
      // The jump to 0.6 gives the spring its starting point; from 1 to 1 there would be no motion.
      scale.set(0.6);
      scale.set(withSpring(1, POP));
    }
  }, [active, reduceMotion, scale]);

  // Turns the centre from the glyph's own units into those of the drawn icon: 6 in a box of 24
  // lies at a quarter of SIZE.
  const transformOrigin = [(popCentre.x / box) * SIZE, (popCentre.y / box) * SIZE, 0];
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return [{ transformOrigin }, style];
}

type DrawingProps = { box: number; paths: readonly string[]; fill?: string; stroke?: string };

/**
 * With both defaults at 'none', a caller names only the paint it wants. The stroke's width is in
 * units of the box, so it scales with the glyph. Paths serve as keys and must differ within a
 * glyph.
 */
function Drawing({ box, paths, fill = 'none', stroke = 'none' }: DrawingProps) {
  return (
    <Svg width={SIZE} height={SIZE} viewBox={`0 0 ${box} ${box}`}>
      {paths.map((path) => (
        <Path
          key={path}
          d={path}
          fill={fill}
          stroke={stroke}
          strokeWidth={GLYPH_STROKE}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      ))}
    </Svg>
  );
}

const styles = StyleSheet.create({
  frame: { width: SIZE, height: SIZE, pointerEvents: 'none' },
  layer: StyleSheet.absoluteFill,
});
