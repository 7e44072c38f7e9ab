/**
 * A hook that tells whether a screen reader is known to be on.
 */
export type UseScreenReader = () => boolean;
