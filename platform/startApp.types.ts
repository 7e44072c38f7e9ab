/**
 * Decides when `load` runs; it may be after the call returns, or not at all.
 */
export type StartApp = (load: () => void) => void;
