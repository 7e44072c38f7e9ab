import type { AccountMetadata } from '@/backend/session/teacherProfile';
import { readTeacherProfile } from '@/backend/session/teacherProfile';
import { birthDateProblem } from '@/domain/people/birthDates';
import { type Honorific, honorificSchema } from '@/domain/people/honorifics';
import {
  composeFullName,
  firstNameSchema,
  lastNameSchema,
  nicknameSchema,
} from '@/domain/people/names';
import { isoToUsDate, usDateToIso } from '@/domain/schedule/calendarDates';
import type { CalendarDay } from '@/domain/schedule/dateKeys';
import type { FieldErrors } from '@/presentation/fields/useFieldErrors';

/** The teacher's details as typed. */
export type ProfileForm = {
  firstName: string;
  lastName: string;
  nickname: string;
  honorific: Honorific | undefined;
  /** The date as "MM/DD/YYYY", or the empty text. */
  birthDate: string;
};

export type ProfileField = keyof ProfileForm;

const PROFILE_FIELDS: readonly ProfileField[] = [
  'firstName',
  'lastName',
  'honorific',
  'nickname',
  'birthDate',
];

export function profileFormOf(metadata: AccountMetadata | undefined): ProfileForm {
  const { firstName, lastName, nickname, honorific, birthDate } = readTeacherProfile(metadata);
  return {
    firstName,
    lastName,
    nickname,
    honorific: honorific ?? undefined,
    birthDate: birthDate ? isoToUsDate(birthDate) : '',
  };
}

/** Spaces around a text are no change. */
export const isSameProfile = (a: ProfileForm, b: ProfileForm): boolean =>
  PROFILE_FIELDS.every((field) => (a[field] ?? '').trim() === (b[field] ?? '').trim());

const firstProblem = (schema: typeof firstNameSchema | typeof honorificSchema, value: unknown) =>
  schema.safeParse(value).error?.issues[0]?.message;

function birthDateError(typed: string, today: CalendarDay): string | undefined {
  if (typed.trim() === '') return undefined;
  // A text that is no date stands for itself: the rule says what is wrong with it.
  return birthDateProblem(usDateToIso(typed) ?? typed, today) ?? undefined;
}

/** The errors of the fields that are wrong, in the order of the form. */
export function profileErrors(form: ProfileForm, today: CalendarDay): FieldErrors<ProfileField> {
  const problems: FieldErrors<ProfileField> = {
    firstName: firstProblem(firstNameSchema, form.firstName),
    lastName: firstProblem(lastNameSchema, form.lastName),
    honorific: firstProblem(honorificSchema, form.honorific),
    nickname: firstProblem(nicknameSchema, form.nickname),
    birthDate: birthDateError(form.birthDate, today),
  };
  return Object.fromEntries(Object.entries(problems).filter(([, problem]) => problem));
}

/** The form as it is stored: texts trimmed, and the date with two digits for month and day. */
export function tidied(form: ProfileForm): ProfileForm {
  return {
    firstName: form.firstName.trim(),
    lastName: form.lastName.trim(),
    nickname: form.nickname.trim(),
    honorific: form.honorific,
    birthDate: isoToUsDate(usDateToIso(form.birthDate) ?? ''),
  };
}

/** What the account's metadata keep of a tidied form. */
export const metadataOf = (form: ProfileForm, avatarPath: string | null) => ({
  full_name: composeFullName(form.firstName, form.lastName),
  first_name: form.firstName,
  last_name: form.lastName,
  honorific: form.honorific,
  birth_date: usDateToIso(form.birthDate),
  nickname: form.nickname || null,
  avatar_path: avatarPath,
});
