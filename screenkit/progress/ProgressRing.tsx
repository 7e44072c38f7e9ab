/*
 * Draws a percentage as a ring that fills clockwise from the top, with the figure in the middle.
 * The percent is first limited to 0 to 100, and the arc, the figure and the value for the screen
 * reader all come from that one share. Without a percent only the groove and the figure's
 * placeholder show, and no value is announced.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { shownWholeRate } from '@/domain/school/shownRate';
import { FittingText } from '@/platform/views/fittingText';
import { Figure } from '@/presentation/Figure';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { asPercent } from './asPercent';

type ProgressRingProps = {
  /** How much is filled, from 0 to 100, or null when there is no figure yet. */
  percent: number | null | undefined;
  size?: number;
  tint?: string;
  /** What the screen reader says, already translated; by default the figure. */
  label?: string;
};

const STROKE = space[1.5];

export function ProgressRing({
  percent,
  size = space[16],
  tint: colour = color.primary,
  label,
}: ProgressRingProps) {
  const { paint, tint } = usePresentation();
  // The loose comparison catches undefined as well as null, while 0 stays a real figure.
  const share = percent == null ? null : asPercent(percent);
  const figure = shownWholeRate(share);
  const middle = size / 2;
  // Half of the stroke lies outside its circle, so the radius leaves room for it: size 70 with a
  // stroke of 6 gives 32, and the outer edge is at 35, just inside the box.
  const radius = (size - STROKE) / 2;
  // The arc is a dash of this length times the share, so 25 percent draws a quarter. The gap after
  // it is a full turn long, which keeps a second dash from showing.
  const length = 2 * Math.PI * radius;
  const circle = { cx: middle, cy: middle, r: radius, strokeWidth: STROKE, fill: 'none' };

  // No arc is drawn at 0, because the round ends would still leave a dot.
  return (
    <Figure
      role="progressbar"
      label={label ?? figure}
      {...(share !== null && {
        'aria-valuemin': 0,
        'aria-valuemax': 100,
        'aria-valuenow': Math.round(share),
      })}
      style={[styles.ring, { width: size, height: size }]}
    >
      <View aria-hidden style={StyleSheet.absoluteFill}>
        <Svg width={size} height={size}>
          <Circle {...circle} stroke={tint(color.surfaceSunken, 'background')} />
          {share !== null && share > 0 && (
            <Circle
              {...circle}
              stroke={tint(colour)}
              strokeLinecap="round"
              strokeDasharray={[(length * share) / 100, length]}
              transform={`rotate(-90 ${middle} ${middle})`}
            />
          )}
        </Svg>
      </View>
      <FittingText
        leastScale={0.5}
        style={paint([styles.figure, size < space[16] && styles.small])}
      >
        {figure}
      </FittingText>
    </Figure>
  );
}

/**
 * The padding keeps a wide figure off the stroke.
 */
const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: STROKE + space[1] },
  figure: {
    ...typeface('sansBold', 'sm', 'normal'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  small: typeface('sansBold', 'xs', 'normal'),
});
