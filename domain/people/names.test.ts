/*
 * Checks how a teacher is greeted and addressed formally, and how full names are joined and split.
 */
import {
  composeFullName,
  firstNameSchema,
  formalName,
  greetingName,
  splitFullName,
} from '@/domain/people/names';
import { problemsOf } from '@/domain/testing/problemsOf';

/**
 * The blanks around both names show that they are trimmed before use.
 */
const ana = { firstName: ' Ana ', lastName: ' Reyes ', nickname: '', honorific: null };

// The nickname wins even when there is an honorific. An honorific needs a last name beside it, so
// without one the first name is used.
test.each([
  ['the nickname first', { ...ana, nickname: ' Tita ', honorific: 'Ms.' as const }, 'Tita'],
  ['formally with an honorific', { ...ana, honorific: 'Ms.' as const }, 'Ms. Reyes'],
  ['by first name without one', ana, 'Ana'],
  [
    'by first name without a last name',
    { ...ana, lastName: ' ', honorific: 'Ms.' as const },
    'Ana',
  ],
])('a teacher is greeted %s', (_case, profile, greeting) => {
  expect(greetingName(profile)).toBe(greeting);
});

// The last word becomes the last name, and a double blank between words shrinks to one. An
// honorific is never shown alone: without a name the result is empty.
test('full names are put together and taken apart', () => {
  expect(composeFullName(' Ana ', ' ')).toBe('Ana');
  expect(formalName({ ...ana, honorific: 'Dr.' })).toBe('Dr. Ana Reyes');
  expect(formalName({ firstName: '', lastName: ' ', honorific: 'Dr.' })).toBe('');
  expect(splitFullName('  Ana  Maria Reyes ')).toEqual({
    firstName: 'Ana Maria',
    lastName: 'Reyes',
  });
  expect(splitFullName('Ana')).toEqual({ firstName: 'Ana', lastName: '' });
  expect(splitFullName('  ')).toEqual({ firstName: '', lastName: '' });
});

// The first text is 62 characters long as typed and 60 once trimmed, which just fits.
test('a name is measured after trimming', () => {
  expect(firstNameSchema.parse(` ${'a'.repeat(60)} `)).toHaveLength(60);
  expect(problemsOf(firstNameSchema, ' ')).toEqual([': Enter your first name.']);
  expect(problemsOf(firstNameSchema, 'a'.repeat(61))).toEqual([': Use 60 characters or fewer.']);
});
