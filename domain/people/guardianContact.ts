/*
 * Checks a guardian's contact details and brings them to the form of a record. Texts are trimmed
 * before they are measured or matched, and a last rule looks at the mobile number and email
 * address together, as one of them is enough.
 */
import { z } from 'zod';
import { EMAIL_PATTERN } from '@/domain/people/email';
import { longest } from '../lengths';

/**
 * The schema below doesn't hold a relationship to this list; any text of up to 60 characters
 * passes.
 */
export const GUARDIAN_RELATIONSHIPS = [
  'Mother',
  'Father',
  'Guardian',
  'Grandmother',
  'Grandfather',
  'Aunt',
  'Uncle',
  'Sister',
  'Brother',
  'Stepmother',
  'Stepfather',
  'Foster parent',
] as const;

const consentSchema = z.enum(['unknown', 'granted', 'opted-out']);

/** Whether a guardian agreed to get messages. */
export type ContactConsent = z.infer<typeof consentSchema>;

/**
 * Optional fields may be left out, but an empty mobile number or email address still fails its
 * pattern. Capitals in the email address are kept, unlike in emailSchema.
 */
export const contactSchema = z
  .object({
    fullName: z
      .string()
      .trim()
      .min(1, 'Enter the guardian’s name.')
      .check(longest(100, 'Use 100 characters or fewer.')),
    relationship: z.string().trim().check(longest(60, 'Use 60 characters or fewer.')).optional(),
    mobileNumber: z
      .string()
      .trim()
      .regex(/^\+639[0-9]{9}$/, 'Use +639 followed by 9 digits.')
      .optional(),
    email: z
      .string()
      .trim()
      .regex(EMAIL_PATTERN, 'Enter a valid email address.')
      .check(longest(254, 'Use 254 characters or fewer.'))
      .optional(),
    isPrimary: z.boolean().default(false),
    consent: consentSchema,
  })
  .refine(({ mobileNumber, email }) => Boolean(mobileNumber || email), {
    path: ['mobileNumber'],
    message: 'Add a mobile number or email address.',
  });

/**
 * The two differ in isPrimary, which may be missing from the input but is present in the record.
 */
export type ContactInput = z.input<typeof contactSchema>;
export type ContactRecord = z.output<typeof contactSchema>;
