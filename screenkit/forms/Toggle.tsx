import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { useReduceMotion } from '@/platform/reduceMotion';
import { PressSurface } from '@/presentation/PressSurface';
import { color, palette } from '@/presentation/tokens/colours';
import { duration } from '@/presentation/tokens/motion';
import { layout, radius, shadow, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';

type ToggleProps = {
  value: boolean;
  onValueChange: (value: boolean) => void;
  /** What the screen reader says, in English. */
  label: string;
  disabled?: boolean;
};

const WIDTH = layout.touchTarget;
const HEIGHT = space[6];
const KNOB = space[5];
const INSET = space[0.5];
const TRAVEL = WIDTH - KNOB - 2 * INSET;

/** A switch that shows its owner's value. */
export function Toggle({ value, onValueChange, label, disabled = false }: ToggleProps) {
  const { paint, text } = usePresentation();
  const moveMs = useReduceMotion() ? 0 : duration.base;
  const position = useDerivedValue(() =>
    withTiming(value ? TRAVEL : 0, { duration: moveMs, easing: Easing.out(Easing.cubic) }),
  );
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: position.get() }] }));

  return (
    <PressSurface
      role="switch"
      aria-checked={value}
      aria-label={text(label)}
      disabled={disabled}
      onPress={() => onValueChange(!value)}
      radius={radius.pill}
      estimatedHeight={HEIGHT}
      hitSlop={space[3]}
      faceStyle={[styles.rail, { backgroundColor: (disabled ? DISABLED : ENABLED)[`${value}`] }]}
    >
      <Animated.View style={[paint(styles.knob), slide]} />
    </PressSurface>
  );
}

const ENABLED = { true: color.primary, false: palette.ink[200] };
const DISABLED = { true: color.surfaceSecondaryButton, false: palette.ink[100] };

const styles = StyleSheet.create({
  rail: { width: WIDTH, height: HEIGHT, padding: INSET },
  knob: {
    width: KNOB,
    height: KNOB,
    borderRadius: radius.pill,
    backgroundColor: palette.ink[25],
    boxShadow: shadow.card,
  },
});
