import type { ViewStyle } from 'react-native';

/**
 * For what stays laid out under something else. Browsers need the visibility: without it the
 * keyboard would reach what can't be seen.
 */
export const outOfReach = { opacity: 0, pointerEvents: 'none', visibility: 'hidden' } as ViewStyle;
