/*
 * Checks the sign-up form as a whole, then the password, email address and one-time code on their
 * own, and last the details sent along with a new account. The form's rows change one complete
 * account and list the exact problems expected, in order. The clock is fixed because the age limit
 * depends on today.
 */
import { emailSchema } from '@/domain/people/email';
import { passwordSchema } from '@/domain/people/password';
import { otpSchema } from '@/domain/people/signIn';
import { signUpMetadata, signUpSchema } from '@/domain/people/signUp';
import { problemsOf } from '@/domain/testing/problemsOf';

const account = {
  email: 'ana@example.ph',
  password: 'Mabuhay 2025',
  confirmPassword: 'Mabuhay 2025',
  usesOAuth: false,
  firstName: 'Ana',
  lastName: 'Reyes',
  honorific: 'Ms.',
  mode: 'personal',
};

// The time is half past midnight in the phone's own zone. East of Greenwich the UTC date may still
// be 9 June, so taking today from UTC would refuse somebody who turns fifteen on the 10th.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 5, 10, 0, 30) }));
afterEach(() => jest.useRealTimers());

// Some problems end the checks and others don't. An honorific outside the list hides the missing
// password, while an empty first name is reported together with it.
test.each([
  ['a complete account', {}, []],
  ['Google without a password', { usesOAuth: true, password: undefined }, []],
  ['no password', { password: undefined }, ['password: Choose a password.']],
  [
    'an unconfirmed password',
    { confirmPassword: undefined },
    ['confirmPassword: The two passwords do not match.'],
  ],
  ['no honorific', { honorific: undefined }, ['honorific: Choose how you are addressed.']],
  [
    'an honorific outside the list, which ends the checks',
    { honorific: 'Sir', password: undefined },
    ['honorific: Choose how you are addressed.'],
  ],
  [
    'a short name, which does not end them',
    { firstName: '', password: undefined },
    ['firstName: Enter your first name.', 'password: Choose a password.'],
  ],
  [
    'a join code with a space inside',
    { mode: 'school', joinCode: 'mnhs-301234-7k q2xd' },
    ['joinCode: Invalid school code.'],
  ],
  ['a join code in small letters', { mode: 'school', joinCode: ' mnhs-301234-7kq2xd ' }, []],
  ['a school without a code', { mode: 'school' }, ['joinCode: Invalid school code.']],
  ['fifteen today', { birthDate: '6/10/2010' }, []],
  [
    'fifteen tomorrow',
    { birthDate: '06/11/2010' },
    ['birthDate: Check the year. That would make you younger than 15.'],
  ],
  ['a year too early', { birthDate: '12/31/1899' }, ['birthDate: Use a year from 1900 on.']],
  [
    'a date that does not exist',
    { birthDate: '02/30/2000' },
    ['birthDate: Enter a real date, as MM/DD/YYYY.'],
  ],
])('signing up with %s', (_case, changes, problems) => {
  expect(problemsOf(signUpSchema, { ...account, ...changes })).toEqual(problems);
});

// The date is trimmed but not rewritten, so "6/5/2000" gets no leading zeros.
test('a sign-up keeps the birth date as typed and drops blank answers', () => {
  const answers = { ...account, birthDate: ' 6/5/2000 ', nickname: ' ', joinCode: ' ' };
  expect(signUpSchema.parse(answers)).toMatchObject({
    birthDate: '6/5/2000',
    nickname: undefined,
    joinCode: undefined,
  });
});

// The second password has 4 + 69 = 73 characters, one too many. The last has seven visible
// characters, but the emoji takes two code units, which makes the eight required.
test.each([
  [
    'abcdefg',
    [
      ': Use at least 8 characters.',
      ': Include an uppercase letter.',
      ': Include a digit.',
      ': Include a symbol, such as ! or #.',
    ],
  ],
  [`Aa1 ${'x'.repeat(69)}`, [': Use 72 characters or fewer.']],
  ['Abcdef 1', []],
  ['😀77Abc_', []],
])('the password %p', (password, problems) => {
  expect(problemsOf(passwordSchema, password)).toEqual(problems);
});

// A blank address breaks both rules, and the first doesn't stop the second from being reported.
test('an email address is trimmed and written small', () => {
  expect(emailSchema.parse(' Ana.Reyes@Example.PH ')).toBe('ana.reyes@example.ph');
  expect(problemsOf(emailSchema, ' ')).toEqual([
    ': Enter your email address.',
    ': Enter a valid email address.',
  ]);
  expect(problemsOf(emailSchema, 'ana@example')).toEqual([': Enter a valid email address.']);
});

// The code stays text, as a number would lose the leading zero of "012345".
test('a one-time code has six digits', () => {
  expect(otpSchema.parse(' 012345 ')).toBe('012345');
  expect(problemsOf(otpSchema, '1234567')).toEqual([': Enter the 6-digit code from your email.']);
});

// An empty school name gives no school_name value, rather than an empty one.
test('the school name is sent only when there is one', () => {
  const person = { fullName: 'Ana Reyes', role: 'teacher' as const };
  expect(signUpMetadata({ ...person, schoolName: '' })).toEqual({
    full_name: 'Ana Reyes',
    role: 'teacher',
  });
  expect(signUpMetadata({ ...person, schoolName: 'MNHS' }).school_name).toBe('MNHS');
});
