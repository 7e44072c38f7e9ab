/*
 * Feeds the type, the schema and the guard from one list, so a title added there is accepted by
 * all three.
 */
import { z } from 'zod';

export const HONORIFICS = ['Mr.', 'Mrs.', 'Ms.', 'Dr.'] as const;

export type Honorific = (typeof HONORIFICS)[number];

export const honorificSchema = z.enum(HONORIFICS, 'Choose how you are addressed.');

export function isHonorific(value: unknown): value is Honorific {
  return HONORIFICS.some((honorific) => honorific === value);
}
