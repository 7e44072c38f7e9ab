/*
 * Validates a sign-up form and shapes the metadata for a new account. Each field first goes
 * through its own schema, which may trim it, upper-case it or turn a blank into undefined. The
 * pass over the whole account then adds the rules that hang on other fields, such as usesOAuth for
 * the password or mode for the join code. signUpMetadata is separate from that schema and takes a
 * full name that is already put together.
 */
import { z } from 'zod';
import { birthDateProblem } from '@/domain/people/birthDates';
import { emailSchema } from '@/domain/people/email';
import { honorificSchema } from '@/domain/people/honorifics';
import { firstNameSchema, lastNameSchema, nicknameSchema } from '@/domain/people/names';
import { passwordSchema } from '@/domain/people/password';
import { usDateToIso } from '@/domain/schedule/calendarDates';
import { calendarDay } from '@/domain/schedule/dateKeys';
import { JOIN_CODE_PATTERN } from '@/domain/school/joinCode';

export const userRoleSchema = z.enum(['teacher', 'admin']);
export const workspaceModeSchema = z.enum(['personal', 'school']);

type UserRole = z.infer<typeof userRoleSchema>;
export type WorkspaceMode = z.infer<typeof workspaceModeSchema>;

/** The birth date as typed, month first; it may be left empty. */
const typedBirthDateSchema = z
  .string()
  .trim()
  .superRefine((text, context) => {
    // Empty text skips the check. Text that gives no real date, such as "2/30/2011", reaches
    // birthDateProblem as an empty key.
    const problem = text && birthDateProblem(usDateToIso(text) ?? '', calendarDay());
    if (problem) {
      context.addIssue({ code: 'custom', message: problem });
    }
  });

export const signUpSchema = z
  .object({
    /** Not asked for where the account exists already. */
    email: emailSchema.optional(),
    password: passwordSchema.optional(),
    /** The account is made through Google and has no password. */
    usesOAuth: z.boolean(),
    confirmPassword: z.string().optional(),
    firstName: firstNameSchema,
    lastName: lastNameSchema,
    honorific: honorificSchema.optional(),
    birthDate: typedBirthDateSchema.optional(),
    nickname: nicknameSchema.transform((text) => text || undefined).optional(),
    mode: workspaceModeSchema,
    joinCode: z
      .string()
      .trim()
      .toUpperCase()
      .transform((text) => text || undefined)
      .optional(),
  })
  .superRefine((account, context) => {
    const report = (field: keyof typeof account, message: string) =>
      context.addIssue({ code: 'custom', path: [field], message });

    if (!account.usesOAuth && !account.password) {
      report('password', 'Choose a password.');
    }
    // The field is optional in the object, so it is here that a missing honorific gets its
    // message.
    if (!account.honorific) {
      report('honorific', 'Choose how you are addressed.');
    }
    // Without a password there is nothing to confirm; with one, a missing confirmation counts as a
    // mismatch.
    if (account.password !== undefined && account.confirmPassword !== account.password) {
      report('confirmPassword', 'The two passwords do not match.');
    }
    // By now the code is trimmed and in capitals. In personal mode it isn't checked.
    if (account.mode === 'school' && !JOIN_CODE_PATTERN.test(account.joinCode ?? '')) {
      report('joinCode', 'Invalid school code.');
    }
  });

export type SignUpRecord = z.output<typeof signUpSchema>;

type AccountMetadata = { full_name: string; role: UserRole; school_name?: string };

/** What the backend stores with a new account. */
export function signUpMetadata({
  fullName,
  role,
  schoolName,
}: {
  fullName: string;
  role: UserRole;
  schoolName?: string | null;
}): AccountMetadata {
  // A null, undefined or empty school name leaves the key out altogether.
  return { full_name: fullName, role, ...(schoolName ? { school_name: schoolName } : {}) };
}
