/*
 * Draws one pose of the mascot, which fades in while it rises to its place and may then keep
 * moving gently. The pose gives the image and the box, and useMascotMotion gives an animated style
 * made from two shared values. The first runs from 0 to 1 once for the entrance; the second swings
 * between 0 and 1, and starts only when the entrance has finished. With reduced motion the mascot
 * stands in its place at once and stays still.
 */
import { Image, type ImageStyle } from 'expo-image';
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { type ElomMascotVariant, MASCOT_POSES, type MascotSize, mascotBox } from './mascotPoses';

/** How the mascot moves once it has come in. */
type MascotMotion = 'none' | 'float' | 'breathe';

type ElomMascotProps = {
  variant: ElomMascotVariant;
  size?: MascotSize;
  /** An English text to translate. Without it the mascot is decoration. */
  accessibilityLabel?: string;
  motion?: MascotMotion;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

/** The tarsier that teaches. */
export function ElomMascot({
  variant,
  size = 'md',
  accessibilityLabel,
  motion = 'none',
  style,
  imageStyle,
}: ElomMascotProps) {
  const { text } = usePresentation();
  const moving = useMascotMotion(motion);
  // An empty label counts as none: the mascot is then hidden from the screen reader.
  const spoken = accessibilityLabel
    ? { accessible: true, role: 'img' as const, 'aria-label': text(accessibilityLabel) }
    : { 'aria-hidden': true };

  // Later styles win: the caller's style can change the box, but its opacity and transform give
  // way to those of the motion.
  return (
    <Animated.View {...spoken} style={[mascotBox(variant, size), style, moving]}>
      <Image
        source={MASCOT_POSES[variant]}
        contentFit="contain"
        transition={0}
        accessibilityLabel=""
        style={[styles.image, imageStyle]}
      />
    </Animated.View>
  );
}

/**
 * The hook asks about reduced motion itself, so Reanimated is told not to decide a second time.
 */
const ENTRANCE = {
  duration: duration.slow + duration.fast,
  easing: Easing.out(Easing.cubic),
  reduceMotion: ReduceMotion.Never,
};
/**
 * One leg is the way up or the way down, so a full swing takes two of them.
 */
const IDLE = {
  float: { rise: space[1.5], legMs: 8 * duration.slow },
  breathe: { rise: 3, legMs: 10 * duration.slow },
};

function useMascotMotion(motion: MascotMotion) {
  const reduceMotion = useReduceMotion();
  // Starts at 1 under reduced motion, or the first frame would be invisible.
  const entrance = useSharedValue(reduceMotion ? 1 : 0);
  const idle = useSharedValue(0);
  // A leg of 0 ms means that no idle motion follows the entrance.
  const { rise, legMs } = motion === 'none' ? { rise: 0, legMs: 0 } : IDLE[motion];

  useEffect(() => {
    idle.set(0);
    if (reduceMotion) {
      entrance.set(1);
      return;
    }
    const leg = {
      duration: legMs,
      easing: Easing.inOut(Easing.sin),
      reduceMotion: ReduceMotion.Never,
    };
    // Back to the start, since the effect also runs again when the motion or the setting changes.
    entrance.set(0);
    entrance.set(
      withTiming(1, ENTRANCE, (finished) => {
        // A cancelled entrance reports finished as false, so the clean-up can't set off the idle
        // motion. The -1 repeats without end, and true makes every second leg run backwards.
        if (finished && legMs > 0) idle.set(withRepeat(withTiming(1, leg), -1, true));
      }),
    );
    return () => {
      cancelAnimation(entrance);
      cancelAnimation(idle);
    };
  }, [legMs, reduceMotion, entrance, idle]);

  // At entrance 0 the mascot is transparent and space[3] too low. At entrance 1 and idle 1,
  // "breathe" has it 3 points above its place and 0.8 percent larger.
  return useAnimatedStyle(() => ({
    opacity: entrance.get(),
    transform: [
      { translateY: (1 - entrance.get()) * space[3] - idle.get() * rise },
      { scale: 1 + 0.008 * idle.get() },
    ],
  }));
}

const styles = StyleSheet.create({ image: { width: '100%', height: '100%' } });
