/*
 * Checks how typed mobile numbers reach their stored form and what makes a guardian's contact
 * acceptable. The two steps are separate: the schema takes the +639 form alone, so a typed number
 * has to be normalised first.
 */
import { contactSchema } from '@/domain/people/guardianContact';
import { normalisePhMobile } from '@/domain/people/mobileNumber';
import { problemsOf } from '@/domain/testing/problemsOf';

// The last two are one digit short and without the leading 9, so they come back merely trimmed,
// for the schema to refuse.
test.each([
  ['0917 123 4567', '+639171234567'],
  ['639171234567', '+639171234567'],
  [' +63 (917) 123-4567 ', '+639171234567'],
  ['9171234567', '+639171234567'],
  [' 0917 123 456 ', '0917 123 456'],
  ['08171234567', '08171234567'],
])('%p is stored as %s', (typed, stored) => {
  expect(normalisePhMobile(typed)).toBe(stored);
});

const ana = { fullName: ' Ana Reyes ', mobileNumber: '+639171234567', consent: 'unknown' };
const unreachable = 'mobileNumber: Add a mobile number or email address.';

// Having neither number nor address is reported under mobileNumber, so a form can show it at that
// field.
test.each([
  ['a mobile number', {}, []],
  ['an email address alone', { mobileNumber: undefined, email: 'Ana@example.ph' }, []],
  ['neither', { mobileNumber: undefined }, [unreachable]],
  [
    'a number as typed',
    { mobileNumber: '09171234567' },
    ['mobileNumber: Use +639 followed by 9 digits.'],
  ],
  [
    'a bad email address and no name',
    { fullName: ' ', email: 'ana' },
    ['fullName: Enter the guardian’s name.', 'email: Enter a valid email address.'],
  ],
])('a contact with %s', (_case, changes, problems) => {
  expect(problemsOf(contactSchema, { ...ana, ...changes })).toEqual(problems);
});

// isPrimary is filled in as false when left out; consent has no such default and must be given.
test('a contact is primary only when it says so', () => {
  expect(contactSchema.parse(ana)).toEqual({
    fullName: 'Ana Reyes',
    mobileNumber: '+639171234567',
    isPrimary: false,
    consent: 'unknown',
  });
});
