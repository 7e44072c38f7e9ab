import { z } from 'zod';

/** Abbreviation, school ID number and code, as in MNHS-301234-7KQ2XD. */
export const JOIN_CODE_PATTERN = /^[A-Z]{2,12}-[0-9]{4,12}-[A-Z0-9]{5,8}$/;

/** The characters of a generated code: none that reads like another. */
export const JOIN_CODE_ALPHABET = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

export const JOIN_CODE_SEGMENT_LENGTH = 6;

export function normaliseJoinCode(text: string): string {
  return text.replace(/\s/g, '').toUpperCase();
}

export const joinCodeSchema = z
  .string()
  .overwrite(normaliseJoinCode)
  .regex(JOIN_CODE_PATTERN, 'That does not look like a school code.');

/** The whole code; bullets stand for a last segment that isn't known yet. */
export function formatJoinCode(
  abbreviation: string,
  schoolIdNumber: string,
  code?: string | null,
): string {
  return `${abbreviation}-${schoolIdNumber}-${code ?? '•'.repeat(JOIN_CODE_SEGMENT_LENGTH)}`;
}
