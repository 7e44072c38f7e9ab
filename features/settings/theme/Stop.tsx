/*
 * Draws one stop as two stacked faces, resting and chosen, and crossfades them by the thumb's
 * distance from `at`. That distance comes from `drag` while a finger holds the thumb and from
 * `target` otherwise. Apart from this, `chosen` drives `pop`, which makes the icon of both faces
 * jump.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { Icon } from '@/presentation/Icon';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import type { ThemeStop } from './themeStops';
import { type Slide, SPRING } from './useThemeSlide';

type StopProps = Pick<Slide, 'target' | 'drag' | 'dragging'> & {
  stop: ThemeStop;
  at: number;
  chosen: boolean;
};

/** One stop of the bar. Its resting face gives way to the chosen one as the thumb passes. */
export function Stop({ stop, at, chosen, target, drag, dragging }: StopProps) {
  // Starts at its resting value, so the stop that is chosen on mounting doesn't pop.
  const pop = useSharedValue(chosen ? 1 : 0);
  useEffect(() => {
    if (!chosen) pop.set(withTiming(0, { duration: 160 }));
    else if (pop.get() !== 1) {
      pop.set(withSequence(withTiming(1.25, { duration: 140 }), withSpring(1, SPRING)));
    }
  }, [chosen, pop]);

  // At pop 0 the scale is 0.92 and at 1 it is 1.08. The peak of 1.25 gives 1.12 and a turn of 15
  // degrees, which is gone again at 1.
  const icon = useAnimatedStyle(() => ({
    transform: [
      { scale: 0.92 + 0.16 * Math.max(pop.get(), 0) },
      { rotate: `${60 * Math.max(pop.get() - 1, 0)}deg` },
    ],
  }));
  const chosenFace = useAnimatedStyle(() => {
    const isHeld = dragging.get();
    // Falls to 0 half a stop away: with the thumb at 0.25, stop 0 gets 1 - 2 * 0.25 = 0.5 and stop
    // 1 gets 0.
    const near = Math.max(0, 1 - 2 * Math.abs((isHeld ? drag.get() : target.get()) - at));
    // A held thumb sets the opacity directly, as a spring would lag behind the finger.
    return { opacity: isHeld ? near : withSpring(near, SPRING) };
  });
  // Mirrors `chosenFace`, so the two opacities add up to 1 while the thumb is held.
  const restingFace = useAnimatedStyle(() => {
    const isHeld = dragging.get();
    const near = Math.max(0, 1 - 2 * Math.abs((isHeld ? drag.get() : target.get()) - at));
    return { opacity: isHeld ? 1 - near : withSpring(1 - near, SPRING) };
  });

  return (
    <View style={styles.stop}>
      <Animated.View style={[styles.face, restingFace]}>
        <Face stop={stop} iconStyle={icon} chosen={false} />
      </Animated.View>
      <Animated.View style={[styles.face, chosenFace]}>
        <Face stop={stop} iconStyle={icon} chosen />
      </Animated.View>
    </View>
  );
}

type FaceProps = { stop: ThemeStop; chosen: boolean; iconStyle: object };

function Face({ stop, chosen, iconStyle }: FaceProps) {
  const { paint, text } = usePresentation();
  return (
    <>
      <Animated.View style={iconStyle}>
        <Icon name={stop.icon} color={chosen ? color.onPrimary : color.textSecondary} />
      </Animated.View>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={LARGEST_LABEL}
        style={paint(chosen ? styles.chosen : styles.resting)}
      >
        {text(stop.short)}
      </Text>
    </>
  );
}

/** More doesn't fit into the bar; the name above it grows on. */
const LARGEST_LABEL = 1.3;

/**
 * Stops take no touches themselves; these fall through to the bar, whose gesture works out the
 * stop from the finger's place.
 */
const styles = StyleSheet.create({
  stop: { flex: 1, pointerEvents: 'none' },
  face: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space[0.5],
  },
  resting: { ...typeface('sansRegular', 'xs', 'snug'), color: color.textSecondary },
  chosen: { ...typeface('sansBold', 'xs', 'snug'), color: color.onPrimary },
});
