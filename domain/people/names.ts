/*
 * Holds the rules for a teacher's names and puts those names together for display. The schemas
 * trim before measuring, so blanks around a name neither fill a required field nor use up its
 * length. The functions trim again, since a profile passed to them may not have gone through a
 * schema.
 */
import { z } from 'zod';
import type { Honorific } from '@/domain/people/honorifics';
import { longest } from '../lengths';

/** What a teacher tells about themselves; unanswered texts are empty. */
export type TeacherProfile = {
  firstName: string;
  lastName: string;
  nickname: string;
  /**
   * Without one, greetingName falls back to the first name and formalName gives the bare name.
   */
  honorific: Honorific | null;
  /** A date key, such as "1990-06-25". */
  birthDate: string | null;
};

export const firstNameSchema = z
  .string()
  .trim()
  .min(1, 'Enter your first name.')
  .check(longest(60, 'Use 60 characters or fewer.'));

export const lastNameSchema = z
  .string()
  .trim()
  .min(1, 'Enter your last name.')
  .check(longest(60, 'Use 60 characters or fewer.'));

export const fullNameSchema = z
  .string()
  .trim()
  .min(1, 'Enter your full name.')
  .check(longest(120, 'Use 120 characters or fewer.'));

/**
 * There is no minimum, as a nickname may stay empty.
 */
export const nicknameSchema = z.string().trim().check(longest(40, 'Use 40 characters or fewer.'));

/**
 * A blank part is left out before joining, so no stray space remains.
 */
export function composeFullName(firstName: string, lastName: string): string {
  return [firstName.trim(), lastName.trim()].filter(Boolean).join(' ');
}

export function splitFullName(fullName: string): { firstName: string; lastName: string } {
  const words = fullName.trim().split(/\s+/);
  // pop shortens words, so the first name below is joined from what is left: "Ana Maria Reyes"
  // gives "Ana Maria" and "Reyes". A single word stays the first name.
  const lastName = words.length > 1 ? (words.pop() ?? '') : '';
  return { firstName: words.join(' '), lastName };
}

/** How the app greets a teacher: by nickname, else as "Ms. Reyes", else by first name. */
export function greetingName({
  nickname,
  firstName,
  lastName,
  honorific,
}: Pick<TeacherProfile, 'nickname' | 'firstName' | 'lastName' | 'honorific'>): string {
  if (nickname.trim()) {
    return nickname.trim();
  }
  // Both parts are needed, or the greeting would be a bare "Ms."
  return honorific && lastName.trim() ? `${honorific} ${lastName.trim()}` : firstName.trim();
}

export function formalName({
  firstName,
  lastName,
  honorific,
}: Pick<TeacherProfile, 'firstName' | 'lastName' | 'honorific'>): string {
  const name = composeFullName(firstName, lastName);
  return name && honorific ? `${honorific} ${name}` : name;
}
