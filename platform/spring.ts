import type { WithSpringConfig } from 'react-native-reanimated';

type SpringShape = {
  /** How soon the swing dies down: 1 never overshoots. */
  dampingRatio?: number;
  overshootClamping?: boolean;
  /** How fast the value moves when it is let go, in units per second. */
  velocity?: number;
};

/** Reanimated takes the time that the eye perceives; the spring comes to rest half as late again. */
const REST_PER_PERCEIVED = 1.5;

/** A spring that has come to rest after `settleMs`. */
export function settlingSpring(settleMs: number, shape: SpringShape = {}): WithSpringConfig {
  'worklet';
  return { dampingRatio: 1, ...shape, duration: settleMs / REST_PER_PERCEIVED };
}
