/*
 * Checks the search by name and by number.
 */
import { findRows } from './findRows';

const ROWS = [
  { name: 'Dizon, Ana', lrn: '136728140987' },
  { name: 'Ñ, Ben 12', lrn: '42' },
];

// "1409-87" is found by its digits, 140987; "12" is found in a name, not a number.
test.each([
  ['', ['Dizon, Ana', 'Ñ, Ben 12']],
  [' ANA ', ['Dizon, Ana']],
  ['ñ', ['Ñ, Ben 12']],
  ['n, b', []],
  ['12', ['Ñ, Ben 12']],
  ['1409-87', ['Dizon, Ana']],
])('"%s" finds %j', (search, names) => {
  expect(findRows(ROWS, search).map(({ name }) => name)).toEqual(names);
});
