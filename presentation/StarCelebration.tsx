import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { Path, Svg } from 'react-native-svg';
import { systemClock } from '@/platform/clock';
import { useReduceMotion } from '@/platform/reduceMotion';
import { color } from './tokens/colours';
import { duration } from './tokens/motion';
import { space } from './tokens/sizes';

export const CELEBRATION_MS = duration.slower + duration.fast;

type Sparkle = { degrees: number; reach: number; size: number; colour: string };

/** Degrees run clockwise from the right, as the screen's y axis points down. */
const SPARKLES: Sparkle[] = [
  { degrees: -112, reach: 1, size: space[2.5], colour: color.warningFill },
  { degrees: -38, reach: 0.9, size: space[2], colour: color.primary },
  { degrees: 22, reach: 0.75, size: space[1.5], colour: color.warningFill },
  { degrees: 104, reach: 0.7, size: space[1.5], colour: color.warningFill },
  { degrees: 170, reach: 0.95, size: space[2], colour: color.primary },
  { degrees: -162, reach: 0.8, size: space[1.5], colour: color.warningFill },
];

/** Six sparkles that fly out of the middle of their parent when it becomes starred. */
export function StarCelebration({ selected }: { selected: boolean }) {
  const progress = useSharedValue(0);
  const reduceMotion = useReduceMotion();
  const wasSelected = useRef(selected);
  const [shown, setShown] = useState(false);

  useEffect(() => {
    const isNew = selected && !wasSelected.current;
    wasSelected.current = selected;
    if (!isNew || reduceMotion) return;

    setShown(true);
    progress.set(withTiming(1, { duration: CELEBRATION_MS, easing: Easing.linear }));
    const cancel = systemClock.after(CELEBRATION_MS, () => setShown(false));
    return () => {
      cancel();
      cancelAnimation(progress);
      progress.set(0);
      setShown(false);
    };
  }, [selected, reduceMotion, progress]);

  if (!shown) return null;
  return (
    <View aria-hidden style={styles.overlay}>
      {SPARKLES.map((sparkle, index) => (
        <Glint key={sparkle.degrees} {...sparkle} index={index} progress={progress} />
      ))}
    </View>
  );
}

type GlintProps = Sparkle & { index: number; progress: SharedValue<number> };

function Glint({ degrees, reach, size, colour, index, progress }: GlintProps) {
  const angle = (degrees * Math.PI) / 180;
  const flight = useAnimatedStyle(() => {
    const part = progress.get();
    const eased = 1 - (1 - part) ** 3;
    const travel = space[6] + space[6] * reach * eased;
    return {
      opacity: interpolate(part, [0, 0.1, 0.4, 1], [0, 1, 1, 0]),
      transform: [
        { translateX: Math.cos(angle) * travel },
        { translateY: Math.sin(angle) * travel + space[1] * part ** 2 },
        { rotate: `${index * 15 + eased * 35}deg` },
        { scale: interpolate(part, [0, 0.18, 1], [0.9, 1.15, 0.9]) },
      ],
    };
  });

  return (
    <Animated.View style={[styles.glint, { margin: -size / 2 }, flight]}>
      <Svg width={size} height={size} viewBox="0 0 16 16">
        <Path
          fill={colour}
          d="M8 0C8.9 5.3 10.7 7.1 16 8C10.7 8.9 8.9 10.7 8 16C7.1 10.7 5.3 8.9 0 8C5.3 7.1 7.1 5.3 8 0Z"
        />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, zIndex: 1, pointerEvents: 'none' },
  glint: { position: 'absolute', left: '50%', top: '50%' },
});
