import { z } from 'zod';
import { emailSchema } from '@/domain/people/email';
import { fullNameSchema } from '@/domain/people/names';
import { abbreviationSchema, schoolIdNumberSchema } from '@/domain/school/schoolIdentity';
import { longest, shortest } from '../lengths';

export const SCHOOL_TYPES = ['public', 'private', 'other'] as const;

type SchoolType = (typeof SCHOOL_TYPES)[number];

export const SCHOOL_TYPE_LABELS: Record<SchoolType, string> = {
  public: 'Public',
  private: 'Private',
  other: 'Other',
};

export const COMMON_POSITIONS = [
  'School Administrator',
  'Principal',
  'Assistant Principal',
  'Registrar',
  'Academic Coordinator',
  'ICT Administrator',
] as const;

export const schoolTypeSchema = z.enum(SCHOOL_TYPES, 'Choose a school type.');

export const institutionNameSchema = z
  .string()
  .trim()
  .check(shortest(2, 'Enter at least 2 characters.'))
  .check(longest(200, 'Use 200 characters or fewer.'));

export const addressSchema = z.string().trim().check(longest(300, 'Use 300 characters or fewer.'));
export const contactPhoneSchema = z
  .string()
  .trim()
  .check(longest(40, 'Use 40 characters or fewer.'));
export const positionSchema = z.string().trim().check(longest(80, 'Use 80 characters or fewer.'));

export const schoolProfileSchema = z.object({
  name: institutionNameSchema,
  schoolType: blankToAbsent(schoolTypeSchema),
  abbreviation: blankToAbsent(abbreviationSchema),
  schoolIdNumber: blankToAbsent(schoolIdNumberSchema),
  address: blankToAbsent(addressSchema),
  contactEmail: blankToAbsent(emailSchema),
  contactPhone: blankToAbsent(contactPhoneSchema),
});

/** A new school also needs what its join code starts with. */
export const newSchoolSchema = schoolProfileSchema.extend({
  abbreviation: abbreviationSchema,
  schoolIdNumber: schoolIdNumberSchema,
});

export const adminProfileSchema = z.object({
  fullName: fullNameSchema,
  position: blankToAbsent(positionSchema),
  contactNumber: blankToAbsent(contactPhoneSchema),
});

function blankToAbsent<Schema extends z.ZodType>(schema: Schema) {
  return z.preprocess(
    (value) => (typeof value === 'string' ? value.trim() || undefined : (value ?? undefined)),
    schema.optional(),
  );
}
