import type { UseScreenReader } from './screenReader.types';

/** A browser never tells, so what waits for the reader (a toast, say) must not wait here. */
export const useScreenReader: UseScreenReader = () => false;
