/**
 * A hook that tells whether motion should be cut down.
 */
export type UseReduceMotion = () => boolean;
