/*
 * Checks how the delimiter is guessed and how text is split into rows, with quotes, line ends and
 * blank rows as the edge cases.
 */
import { detectDelimiter, parseDelimited } from '@/domain/roster/delimitedText';

// Only the first line counts: the commas after the line break don't outvote its semicolons. In
// "a,b;c,d;e" both delimiters give three parts, and the comma wins as the earlier in the list.
test.each([
  ['a;b;c\n1,2,3,4', ';'],
  ['a,b;c,d;e', ','],
  ['a\tb\r\n', '\t'],
  ['a|b', '|'],
  ['name', ','],
  ['', ','],
])('%j is separated by %j', (text, delimiter) => {
  expect(detectDelimiter(text)).toBe(delimiter);
});

test.each([
  [
    'a byte order mark and semicolons',
    '\uFEFFLRN;Name\r\n12;Ana',
    [
      ['LRN', 'Name'],
      ['12', 'Ana'],
    ],
  ],
  ['all kinds of line ends', 'a\r\nb\nc\rd\r\n', [['a'], ['b'], ['c'], ['d']]],
  [
    'blank rows',
    'a,b\r\n,\r\n\r\n , \r\nc,d\r\n',
    [
      ['a', 'b'],
      ['c', 'd'],
    ],
  ],
  [
    'an empty last cell',
    'a,b\nc,',
    [
      ['a', 'b'],
      ['c', ''],
    ],
  ],
  ['quoted cells', '"Reyes, ""Ana""\r\nMaria",b\n', [['Reyes, "Ana"\r\nMaria', 'b']]],
  ['a quote inside a cell', 'a" , "b,c', [['a , b', 'c']]],
  ['a quote left open', 'a,"b\nc', [['a', 'b\nc']]],
  ['untrimmed cells', ' a , b', [[' a ', ' b']]],
  ['no text', '', []],
])('%s', (_case, text, rows) => {
  expect(parseDelimited(text)).toEqual(rows);
});

// Left to detection, this text would tie and be split at the comma.
test('a delimiter that is given wins', () => {
  expect(parseDelimited('a,b;c', ';')).toEqual([['a,b', 'c']]);
});
