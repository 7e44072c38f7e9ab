import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { FittingText } from '@/platform/views/fittingText';
import { Icon } from './Icon';
import { PressSurface } from './PressSurface';
import { color, palette } from './tokens/colours';
import { duration } from './tokens/motion';
import { borderWidth, radius, space } from './tokens/sizes';
import { fontRN, fontSize, tracking } from './tokens/type';
import { usePresentation } from './usePresentation';

/** The label is in English, and no two steps of a wizard have the same. */
export type StepperStep = { label: string };

type AddClassStepperProps = {
  steps: readonly StepperStep[];
  current: number;
  /** The furthest step so far: those up to it can be pressed. */
  reached: number;
  onSelect: (index: number) => void;
  disabled?: boolean;
};

/** The least number of columns: with fewer steps, the nodes keep the width they have here. */
const FEWEST_COLUMNS = 5;

/** The steps of a wizard on a line that fills up to the current one. */
export function AddClassStepper({
  steps,
  current,
  reached,
  onSelect,
  disabled = false,
}: AddClassStepperProps) {
  const { paint } = usePresentation();
  const moveMs = useReduceMotion() ? 0 : duration.slow;
  const progress = useDerivedValue(() =>
    withTiming(current, { duration: moveMs, easing: Easing.out(Easing.cubic) }),
  );
  const last = steps.length - 1;
  const fill = useAnimatedStyle(() => ({
    transform: [{ scaleX: last === 0 ? 1 : progress.get() / last }],
  }));
  const columnPercent = 100 / Math.max(steps.length, FEWEST_COLUMNS);

  return (
    <View style={paint(styles.bar)}>
      <View style={styles.steps}>
        <View
          style={[
            paint(styles.line),
            { left: `${columnPercent / 2}%`, right: `${columnPercent / 2}%` },
          ]}
        >
          <Animated.View style={[styles.fill, fill]} />
        </View>
        {steps.map(({ label }, index) => (
          <StepNode
            key={label}
            label={label}
            index={index}
            count={steps.length}
            state={index < current ? 'done' : index === current ? 'current' : 'ahead'}
            widthPercent={columnPercent}
            progress={progress}
            onPress={
              disabled || index === current || index > reached ? undefined : () => onSelect(index)
            }
          />
        ))}
      </View>
    </View>
  );
}

const SPOKEN_STATES = {
  done: 'completed',
  current: 'current step',
  ahead: 'not reached yet',
};

type StepNodeProps = {
  label: string;
  index: number;
  count: number;
  state: keyof typeof SPOKEN_STATES;
  widthPercent: number;
  progress: Readonly<SharedValue<number>>;
  /** Opens the step; none for one that can't be opened now. */
  onPress?: () => void;
};

function StepNode({ label, index, count, state, widthPercent, progress, onPress }: StepNodeProps) {
  const { paint, text, format } = usePresentation();
  const isCurrent = state === 'current';

  /** Full at the current step and gone one step away from it. */
  const halo = useAnimatedStyle(() => {
    const nearness = Math.max(0, 1 - Math.abs(progress.get() - index));
    return { opacity: nearness, transform: [{ scale: 0.6 + 0.4 * nearness }] };
  });

  return (
    <View style={{ width: `${widthPercent}%` }}>
      {/* Under the button, not in it: its name tells the number in other words. */}
      <View aria-hidden style={styles.slot}>
        <Animated.View style={[paint(styles.halo), halo]} />
        <View style={paint([styles.circle, styles[state]])}>
          {state === 'done' ? (
            <Icon
              name="check"
              size="xs"
              strokeWidth={3}
              color={color.onPrimaryButton}
              preserveColors
            />
          ) : (
            <Text style={paint([styles.number, isCurrent && styles.currentNumber])}>
              {index + 1}
            </Text>
          )}
        </View>
      </View>
      <PressSurface
        role="button"
        aria-label={format('Step {0} of {1}, {2}, {3}', [
          index + 1,
          count,
          text(label),
          text(SPOKEN_STATES[state]),
        ])}
        accessibilityHint={onPress && format('Opens the {0} step', [text(label)])}
        aria-selected={isCurrent}
        // The current step can't be pressed either, but it is no disabled one.
        disabled={!onPress && !isCurrent}
        feedback={!isCurrent}
        onPress={onPress}
        radius={radius.md}
        faceStyle={styles.node}
      >
        {text(label)
          .split(' ')
          .map((word) => (
            <FittingText
              key={word}
              leastScale={0.8}
              maxFontSizeMultiplier={LABEL_GROWTH}
              style={paint([styles.label, isCurrent && styles.currentLabel])}
            >
              {word}
            </FittingText>
          ))}
      </PressSurface>
    </View>
  );
}

/** Five columns leave no room for labels that grow with the phone's type size: they'd be cut. */
const LABEL_GROWTH = 1;

const SLOT = space[8];
const NODE_INSET = space[0.5];

const styles = StyleSheet.create({
  bar: {
    paddingTop: space[1],
    paddingHorizontal: space[3],
    paddingBottom: space[3],
    backgroundColor: color.surfaceCard,
  },
  steps: { flexDirection: 'row', justifyContent: 'space-between' },
  line: {
    position: 'absolute',
    top: NODE_INSET + (SLOT - borderWidth.focus) / 2,
    height: borderWidth.focus,
    overflow: 'hidden',
    borderRadius: 2,
    backgroundColor: color.surfaceSunken,
  },
  fill: { flex: 1, transformOrigin: 'left', backgroundColor: color.primary },
  node: {
    alignItems: 'center',
    paddingTop: NODE_INSET + SLOT + space[1.5],
    paddingBottom: NODE_INSET,
  },
  slot: {
    position: 'absolute',
    top: NODE_INSET,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: SLOT,
    height: SLOT,
  },
  halo: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.pill,
    backgroundColor: palette.cyan[100],
  },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: space[6],
    height: space[6],
    borderRadius: radius.pill,
    backgroundColor: color.surfaceCard,
  },
  done: { backgroundColor: color.primary },
  current: { borderWidth: borderWidth.focus, borderColor: color.primary },
  ahead: { borderWidth: borderWidth.strong, borderColor: color.borderDefault },
  number: {
    fontFamily: fontRN.sansBold,
    fontSize: fontSize.xs,
    fontVariant: ['tabular-nums'],
    color: color.textSecondary,
  },
  currentNumber: { color: color.textBrand },
  // Long names stand side by side, each word on a line of its own.
  label: {
    marginHorizontal: space[0.5],
    fontFamily: fontRN.sansSemibold,
    fontSize: fontSize.xs,
    letterSpacing: fontSize.xs * tracking.tighter,
    textAlign: 'center',
    color: color.textSecondary,
  },
  currentLabel: { fontFamily: fontRN.sansBold, color: color.textPrimary },
});
