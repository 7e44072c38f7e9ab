import type { StillSvg } from './stillSvg.types';

/** Browsers draw it themselves. */
export const stillSvg: StillSvg = (drawing) => drawing;
