import { avatarSvg } from './avatarSvg';

const LOOK = {
  name: 'Bravo, Alpha',
  seed: 'b4c1',
  background: 'rgb(182, 227, 244)',
  foreground: '#1b2430',
} as const;

const lettersIn = (svg: string) => />([^<]*)<\/text>/.exec(svg)?.[1];

test.each([
  ['last name first', 'Bravo, Alpha', 'AB'],
  ['a number', '7-Einstein', '7'],
  ['no name', '  ', '?'],
])('initials show the letters of %s', (_case, name, letters) => {
  expect(lettersIn(avatarSvg({ ...LOOK, style: 'initials', name }))).toBe(letters);
});

test('colours arrive in any notation', () => {
  const svg = avatarSvg({ ...LOOK, style: 'initials' });
  expect(svg).toContain('fill="#b6e3f4"');
  expect(svg).toContain('fill="#1b2430"');
});

test('initials ask for the weight that phones know their font by', () => {
  expect(avatarSvg({ ...LOOK, style: 'initials' })).toContain('font-weight="400"');
});

test('no element is blended, and one look always gives one drawing', () => {
  const faces = Array.from({ length: 300 }, (_, index) =>
    avatarSvg({ ...LOOK, style: 'personas', seed: `${index}` }),
  );
  expect(faces.join()).not.toContain('mix-blend-mode');
  expect(new Set(faces).size).toBeGreaterThan(290);
  // The first ones have left the cache by now.
  expect(avatarSvg({ ...LOOK, style: 'personas', seed: '0' })).toBe(faces[0]);
});
