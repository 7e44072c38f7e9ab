import type { ViewStyle } from 'react-native';

/**
 * For an `InertView` that stays laid out under something else. The visibility alone doesn't keep the
 * browser's keyboard out: parts that fade in are visible again.
 */
export const outOfReach = { opacity: 0, pointerEvents: 'none', visibility: 'hidden' } as ViewStyle;
