/*
 * Checks the initials of people and schools, with "?" where a name holds no letter or number.
 */
import { initialsOf, organisationInitials, personInitials } from '@/domain/people/initials';

// A comma with nothing on one side must still give an initial. "𝒜" takes two code units and must
// not be cut in half.
test.each([
  ['Ana Maria Reyes', 'AR'],
  ['reyes, ana maria', 'AR'],
  ['Reyes,', 'R'],
  [', Ana', 'A'],
  ['Ana', 'A'],
  ['(Ana) "Reyes"', 'AR'],
  ['ñina ébano', 'ÑÉ'],
  ['𝒜na Reyes', '𝒜R'],
  ['  ', '?'],
  ['--', '?'],
])('a person called %p: %s', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test('either name alone gives one initial', () => {
  expect(personInitials(' ana', '')).toBe('A');
  expect(personInitials(' ', '-')).toBe('?');
});

// Small words and lone signs don't count; a single word gives its first two letters.
test.each([
  ['The University of Makati', 'UM'],
  ['Rizal', 'RI'],
  ['The & of', '?'],
  ['- Sta. Ana', 'SA'],
])('a school called %p: %s', (name, initials) => {
  expect(organisationInitials(name)).toBe(initials);
});
