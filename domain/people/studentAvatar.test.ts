/*
 * Pins down which stored looks are accepted, the rest falling back to null, and which wall a seed
 * leads to.
 */
import { defaultAvatarWall, readStudentAvatar } from '@/domain/people/studentAvatar';

const avatar = {
  version: 1,
  style: 'personas',
  seed: '0b0e8f4e-9a3c-0d5e-1f00-aaaaaaaaaaaa',
  wall: 'rose',
};

test('a stored look is read as text or as a record', () => {
  expect(readStudentAvatar(JSON.stringify(avatar))).toEqual(avatar);
  expect(readStudentAvatar(avatar)).toEqual(avatar);
});

test.each([
  ['nothing', null],
  ['no JSON', '{'],
  ['another version', { ...avatar, version: 2 }],
  ['an extra member', { ...avatar, hat: 'red' }],
  ['a seed that is no UUID', { ...avatar, seed: 'ana' }],
  ['an unknown wall', { ...avatar, wall: 'black' }],
])('%s shows initials', (_case, value) => {
  expect(readStudentAvatar(value)).toBeNull();
});

// "abc" hashes to 96354, and 96354 % 5 = 4 is peach. The emoji counts as one code point, 128512,
// which leaves 2; its two UTF-16 halves would give another wall.
test.each([
  ['', 'sky'],
  ['abc', 'peach'],
  ['\u{1F600}', 'periwinkle'],
])('the seed %p stands before the wall %s', (seed, wall) => {
  expect(defaultAvatarWall(seed)).toBe(wall);
});
