import { type Honorific, isHonorific } from '@/domain/people/honorifics';
import { splitFullName, type TeacherProfile } from '@/domain/people/names';
import { type CalendarDay, calendarDay, monthName, parseIsoDate } from '@/domain/schedule/dateKeys';

/** What the account tells about its teacher, as the auth service keeps it. */
export type AccountMetadata = Record<string, unknown>;

const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

function namesOf(metadata: AccountMetadata, fullName: string) {
  const firstName = textOf(metadata.first_name);
  const lastName = textOf(metadata.last_name);
  return firstName || lastName ? { firstName, lastName } : splitFullName(fullName);
}

export function readTeacherProfile(
  metadata: AccountMetadata | null | undefined,
): TeacherProfile & { fullName: string } {
  const known = metadata ?? {};
  const fullName = textOf(known.full_name);
  const birthDate = textOf(known.birth_date);
  const honorific: Honorific | null = isHonorific(known.honorific) ? known.honorific : null;
  return {
    fullName,
    ...namesOf(known, fullName),
    nickname: textOf(known.nickname),
    honorific,
    birthDate: parseIsoDate(birthDate) ? birthDate : null,
  };
}

/** "March 5, 2024", in English whatever the app's language; a text that is no date stays. */
export function longDate(text: string): string {
  const date = parseIsoDate(text);
  return date ? `${monthName(date.month)} ${date.day}, ${date.year}` : text;
}

export const today = (time = new Date()): CalendarDay => calendarDay(time);
