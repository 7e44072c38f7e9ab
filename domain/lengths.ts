import { z } from 'zod';

type Measured = { length: number };

/**
 * The limits of a text, in 16-bit code units as fields count them, or of a list. The `min` and `max`
 * of zod count an emoji as one, and a list that is too long for them ends all checks of its object.
 */
export const shortest = (least: number, error?: string) =>
  z.refine<Measured>(({ length }) => length >= least, error);

export const longest = (most: number, error?: string) =>
  z.refine<Measured>(({ length }) => length <= most, error);
