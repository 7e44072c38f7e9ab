import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedProps,
  useAnimatedReaction,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { Circle, Path, Svg } from 'react-native-svg';
import { useReduceMotion } from '@/platform/reduceMotion';
import { useAppAppearance, useThemeColors } from '@/presentation/appearance';
import { mixColours } from '@/presentation/colourText';
import { BRAND_INVARIANTS } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { space } from '@/presentation/tokens/sizes';
import { blendedDot, CYAN_OUTLINE, INK_OUTLINE, outline } from './markOutline';

export const REFRESH_MARK_SIZE = space[10];
/** How long the mark rests before it flows into its dots, and how long that takes. */
export const REFRESH_MORPH_PAUSE = duration.fast;
export const REFRESH_MORPH_DURATION = duration.slow;

const SWEEP = {
  duration: duration.slower,
  easing: Easing.inOut(Easing.quad),
  reduceMotion: ReduceMotion.Never,
};

const AnimatedPath = Animated.createAnimatedComponent(Path);
const AnimatedCircle = Animated.createAnimatedComponent(Circle);

type RefreshMarkProps = {
  /** How far the brand mark has turned into the two dots, from 0 to 1. */
  morph: SharedValue<number>;
  /** While on, the dots bounce through each other. */
  active: SharedValue<boolean>;
};

/** The brand mark as a sign of work in progress. */
export function RefreshMark({ morph, active }: RefreshMarkProps) {
  const { cyan, ink, blend } = useMarkColours();
  const phase = useBounce(morph, active);

  const cyanPart = useAnimatedProps(() => ({
    d: outline(CYAN_OUTLINE, morph.get(), phase.get(), true),
  }));
  const inkPart = useAnimatedProps(() => ({
    d: outline(INK_OUTLINE, morph.get(), phase.get(), false),
  }));
  const dot = useAnimatedProps(() => blendedDot(phase.get()));

  return (
    <View aria-hidden>
      <Svg width={REFRESH_MARK_SIZE} height={REFRESH_MARK_SIZE} viewBox="0 0 100 100">
        <AnimatedPath d={CYAN_SHAPE} fill={cyan} animatedProps={cyanPart} />
        <AnimatedPath d={INK_SHAPE} fill={ink} animatedProps={inkPart} />
        <AnimatedCircle cx={50} cy={50} r={0} opacity={0} fill={blend} animatedProps={dot} />
      </Svg>
    </View>
  );
}

const CYAN_SHAPE = outline(CYAN_OUTLINE, 0, 0, true);
const INK_SHAPE = outline(INK_OUTLINE, 0, 0, false);

function useMarkColours() {
  const { scheme } = useAppAppearance();
  const { textPrimary } = useThemeColors();
  const [cyan, lightInk] = BRAND_INVARIANTS.markColors;
  const ink = scheme === 'dark' ? textPrimary : lightInk;
  return { cyan, ink, blend: mixColours(cyan, ink, 0.5) };
}

/** Runs from 0 to 1 and back for as long as the dots shall bounce. */
function useBounce(morph: SharedValue<number>, active: SharedValue<boolean>) {
  const phase = useSharedValue(0);
  const reduceMotion = useReduceMotion();

  useAnimatedReaction(
    () => active.get() && morph.get() >= 1 && !reduceMotion,
    (bounces, bounced) => {
      if (bounces === bounced) return;
      cancelAnimation(phase);
      phase.set(0);
      if (bounces) phase.set(withRepeat(withTiming(1, SWEEP), -1, true));
    },
  );
  useEffect(() => () => cancelAnimation(phase), [phase]);
  return phase;
}
