import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';

const DELAYS_MS = [0, 140, 280, 420];
const RISE_MS = 495;
const FALL_MS = 605;

/** Tells that the app is at work. The dots drift apart, since each waits a little longer. */
export function SplashDots() {
  return (
    <View style={styles.row}>
      {DELAYS_MS.map((delayMs) => (
        <Dot key={delayMs} delayMs={delayMs} />
      ))}
    </View>
  );
}

function Dot({ delayMs }: { delayMs: number }) {
  const value = useSharedValue(0);

  useEffect(() => {
    // A sign of life, not a decoration: it moves whatever the phone's motion setting.
    const reduceMotion = ReduceMotion.Never;
    const easing = Easing.inOut(Easing.ease);
    const pulse = withSequence(
      reduceMotion,
      withDelay(delayMs, withTiming(1, { duration: RISE_MS, easing, reduceMotion }), reduceMotion),
      withTiming(0, { duration: FALL_MS, easing, reduceMotion }),
    );
    value.set(withRepeat(pulse, -1, false, undefined, reduceMotion));
    return () => cancelAnimation(value);
  }, [value, delayMs]);

  const pulsing = useAnimatedStyle(() => ({
    opacity: 0.35 + 0.65 * value.get(),
    transform: [{ scale: 0.55 + 0.45 * value.get() }],
  }));
  return <Animated.View style={[styles.dot, pulsing]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space[2] },
  dot: {
    width: space[2],
    height: space[2],
    borderRadius: space[1],
    backgroundColor: color.primary,
  },
});
