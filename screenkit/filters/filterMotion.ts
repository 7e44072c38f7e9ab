import { Easing } from 'react-native-reanimated';
import { duration } from '@/presentation/tokens/motion';

/** A chip that is chosen or left, and a count that changes. */
export const FILTER_FADE = { duration: duration.fast, easing: Easing.out(Easing.cubic) };

/** How a count comes and goes. */
export const COUNT_PRESENCE = {
  duration: duration.base,
  easing: Easing.bezier(0.23, 1, 0.32, 1),
};

export const AT_ONCE = { duration: 0 };
