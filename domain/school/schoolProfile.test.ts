import {
  adminProfileSchema,
  newSchoolSchema,
  schoolProfileSchema,
} from '@/domain/school/schoolProfile';
import { suggestAbbreviation } from '@/domain/school/suggestions';
import { problemsOf } from '@/domain/testing/problemsOf';

test('blank answers of a school profile are left out', () => {
  const profile = schoolProfileSchema.parse({
    name: ' Mabini NHS ',
    schoolType: null,
    abbreviation: ' mn ',
    address: '  ',
    contactEmail: ' Office@Mabini.PH ',
  });
  expect(profile).toEqual({
    name: 'Mabini NHS',
    abbreviation: 'MN',
    contactEmail: 'office@mabini.ph',
  });
});

test('a new school needs what its join code starts with', () => {
  const school = { name: 'M', schoolType: 'night', abbreviation: '', schoolIdNumber: '301234' };
  expect(problemsOf(newSchoolSchema, school)).toEqual([
    'name: Enter at least 2 characters.',
    'schoolType: Choose a school type.',
    'abbreviation: Use at least 2 letters.',
    'abbreviation: Letters only — no spaces, digits or punctuation.',
  ]);
});

test('an administrator has a name and perhaps a position', () => {
  expect(problemsOf(adminProfileSchema, { fullName: '', position: 'x'.repeat(81) })).toEqual([
    'fullName: Enter your full name.',
    'position: Use 80 characters or fewer.',
  ]);
});

test.each([
  ['Mabini National High School 2', 'MNHS'],
  ['Mabini-National-High', ''],
  ['Mabini', ''],
  [' of the  people ', 'OTP'],
  ['a b c d e f g h i j k l m n', 'ABCDEFGHIJKL'],
])('%p is abbreviated as %p', (name, abbreviation) => {
  expect(suggestAbbreviation(name)).toBe(abbreviation);
});
