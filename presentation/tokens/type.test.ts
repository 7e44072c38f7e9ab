import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fittingLine, grownSize } from './largeType';
import { fontRN, typeface } from './type';

type Face = keyof typeof fontRN;

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyzÑñ0123456789';

/** How far a face and its letters reach above and below the baseline, as parts of the type size. */
function reachOf(face: Face) {
  const [family = '', weight] = fontRN[face].split('-');
  const name = family === 'Nunito' ? 'nunito' : 'plus-jakarta-sans';
  const folder = dirname(require.resolve(`@expo-google-fonts/${name}/package.json`));
  const style = readdirSync(folder).find((entry) => entry.replace(/^\d+/, '') === weight) ?? '';
  const file = readFileSync(join(folder, style, `${family}_${style}.ttf`));
  const word = (at: number) => file.readUInt16BE(at);
  const signed = (at: number) => file.readInt16BE(at);

  const tables = new Map<string, number>();
  for (let index = 0; index < word(4); index += 1) {
    const entry = 12 + 16 * index;
    tables.set(file.toString('latin1', entry, entry + 4), file.readUInt32BE(entry + 8));
  }
  const table = (tag: string) => tables.get(tag) ?? Number.NaN;

  const characters = table('cmap');
  const maps = Array.from(
    { length: word(characters + 2) },
    (_, index) => characters + file.readUInt32BE(characters + 8 + 8 * index),
  );
  // Format 4 lists ranges of letters: their ends, starts, shifts and where single glyphs stand.
  const map = maps.find((start) => word(start) === 4) ?? Number.NaN;
  const width = word(map + 6);
  function glyphOf(letter: number) {
    let end = map + 14;
    while (word(end) < letter) end += 2;
    const start = end + 2 + width;
    const shift = word(start + width);
    const list = start + 2 * width;
    const glyph = word(list) === 0 ? letter : word(list + word(list) + 2 * (letter - word(start)));
    return (glyph + shift) % 0x10000;
  }

  const hasLongPlaces = signed(table('head') + 50) === 1;
  const placeOf = (glyph: number) =>
    hasLongPlaces
      ? file.readUInt32BE(table('loca') + 4 * glyph)
      : 2 * word(table('loca') + 2 * glyph);
  const boxes = [...LETTERS].map(
    (letter) => table('glyf') + placeOf(glyphOf(letter.charCodeAt(0))),
  );
  const size = word(table('head') + 18);
  return {
    ascent: signed(table('hhea') + 4) / size,
    descent: -signed(table('hhea') + 6) / size,
    above: Math.max(...boxes.map((box) => signed(box + 8))) / size,
    below: -Math.min(...boxes.map((box) => signed(box + 4))) / size,
  };
}

/** Every `typeface('sansBold', 'base', 'snug')` in the app. */
function usedTypefaces() {
  const calls = ['backend', 'features', 'presentation', 'screenkit', 'shell'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
      .flatMap((path) => [
        ...readFileSync(join(folder, path), 'utf8').matchAll(
          /\btypeface\(\s*'(\w+)',\s*'(\w+)',\s*'(\w+)'/g,
        ),
      ]),
  );
  return new Map(calls.map(([call, ...names]) => [call, names as Parameters<typeof typeface>]));
}

// Beyond 1, large sizes grow less than small ones: the line less than its letters.
test.each([1, 1.15, 1.3, 1.4, 1.5, 1.8, 2, 2.3])(
  'at type size %d every line holds the letters of its face: Android cuts off the rest',
  (scale) => {
    const used = usedTypefaces();
    expect(used.size).toBeGreaterThan(20);
    const cut = [...used].filter(([, [face, ...lines]]) => {
      const type = typeface(face, ...lines);
      const fontSize = grownSize(type.fontSize, scale);
      const lineHeight = grownSize(fittingLine(type.fontSize, type.lineHeight, scale), scale);
      const { ascent, descent, above, below } = reachOf(face);
      // What the line has less than the face asks for goes off above and below alike.
      const missing = (fontSize * (ascent + descent) - lineHeight) / 2;
      return missing > fontSize * Math.min(ascent - above, descent - below);
    });
    expect(cut.map(([call]) => call)).toEqual([]);
  },
);
