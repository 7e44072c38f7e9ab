import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { color as colors } from '../tokens/colours';
import { duration } from '../tokens/motion';
import { fontRN, fontSize, leading } from '../tokens/type';
import { usePresentation } from '../usePresentation';
import { useLoop } from './useLoop';

const PULSE = { duration: 3 * duration.slower, easing: Easing.linear, reverse: false };

/** When each dot begins to light up, as a part of the loop. */
const STARTS = [0, 0.18, 0.36];

type EllipsisDotsProps = {
  /** The colour to draw, as the light scheme has it. */
  color?: string;
  size?: number;
};

/** Three full stops that light up one after another. They stand in the row of their text. */
export function EllipsisDots({
  color = colors.textPrimary,
  size = fontSize.base,
}: EllipsisDotsProps) {
  const { tint } = usePresentation();
  const loop = useLoop(PULSE);
  const style = {
    fontFamily: fontRN.sansRegular,
    fontSize: size,
    lineHeight: Math.round(size * leading.snug),
    color: tint(color),
  };
  return STARTS.map((start) => <Dot key={start} loop={loop} start={start} style={style} />);
}

type DotProps = { loop: SharedValue<number>; start: number; style: object };

function Dot({ loop, start, style }: DotProps) {
  const pulse = useAnimatedStyle(() => ({
    opacity: interpolate(
      loop.get(),
      [start, start + 0.12, start + 0.3],
      [0.25, 1, 0.25],
      Extrapolation.CLAMP,
    ),
  }));
  return (
    <Animated.Text aria-hidden style={[style, pulse]}>
      .
    </Animated.Text>
  );
}
