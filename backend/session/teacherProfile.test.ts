import { longDate, readTeacherProfile } from './teacherProfile';

test.each([
  ['both names', { first_name: ' Ana ', last_name: 'Reyes', full_name: 'X Y' }, ['Ana', 'Reyes']],
  ['only a last name', { last_name: 'Reyes', full_name: 'X Y' }, ['', 'Reyes']],
  ['only a full name', { full_name: 'Ana Maria Reyes' }, ['Ana Maria', 'Reyes']],
  ['one word', { full_name: 'Ana' }, ['Ana', '']],
  ['names that are no text', { first_name: 3, full_name: null }, ['', '']],
])('reads the names of a profile with %s', (_case, metadata, [firstName, lastName]) => {
  expect(readTeacherProfile(metadata)).toMatchObject({ firstName, lastName });
});

test('drops a birth date that does not exist and an unknown honorific', () => {
  const profile = readTeacherProfile({
    birth_date: '1990-02-30',
    honorific: ' Dr.',
    nickname: ' Nan ',
  });
  expect(profile).toMatchObject({ birthDate: null, honorific: null, nickname: 'Nan' });
  expect(readTeacherProfile({ birth_date: ' 1990-02-28 ', honorific: 'Dr.' })).toMatchObject({
    birthDate: '1990-02-28',
    honorific: 'Dr.',
  });
  expect(readTeacherProfile(null).fullName).toBe('');
});

test('words a date in English', () => {
  expect(longDate('2024-03-05')).toBe('March 5, 2024');
  expect(longDate('soon')).toBe('soon');
});
