/*
 * Checks a learner's details and gives them one form for keeping. The name parts share one trimmed
 * base, to which the required and optional kinds add their own rules.
 */
import { z } from 'zod';
import { lrnSchema } from '@/domain/people/lrn';
import { optionalCalendarDateSchema } from '@/domain/schedule/calendarDates';
import { longest } from '../lengths';

const NAME_PART_MAX = 100;

const namePartSchema = z.string().trim();

export const requiredNamePartSchema = namePartSchema
  .min(1, 'This is required.')
  .check(longest(NAME_PART_MAX, 'Use 100 characters or fewer.'));

/**
 * A blank answer becomes undefined: "  " is trimmed to an empty text, passes the length check and
 * is then dropped.
 */
export const optionalNamePartSchema = namePartSchema
  .check(longest(NAME_PART_MAX, 'Use 100 characters or fewer.'))
  .transform((text) => text || undefined)
  .optional();

/**
 * Sex may be left out, but small letters are refused.
 */
export const sexSchema = z.enum(['M', 'F'], 'Sex must be M or F.').optional();

/** A learner as typed or imported; the order of the fields is the order of their messages. */
export const studentSchema = z.object({
  lrn: lrnSchema,
  firstName: requiredNamePartSchema,
  middleName: optionalNamePartSchema,
  lastName: requiredNamePartSchema,
  suffix: optionalNamePartSchema,
  sex: sexSchema,
  birthdate: optionalCalendarDateSchema,
});

/**
 * The input is what may be handed in, the record what comes out after cleaning.
 */
export type StudentInput = z.input<typeof studentSchema>;
export type StudentRecord = z.output<typeof studentSchema>;
