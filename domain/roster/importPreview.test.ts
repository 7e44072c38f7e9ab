/*
 * Follows a roster import from headings and cells to the sorted preview and the payload limits.
 * Most preview cases go through one helper, which parses joined lines as a real file would be
 * parsed, so they also depend on parseDelimited.
 */
import { parseDelimited } from '@/domain/roster/delimitedText';
import { parseImportDate, parseImportSex } from '@/domain/roster/importCells';
import { detectColumnMap, importTemplateCsv } from '@/domain/roster/importFields';
import { buildImportPreview, importPayloadSchema } from '@/domain/roster/importPreview';

// Exact headings are matched before longer ones, hence "First Name" wins over "First Name of
// Learner" to its left. Between two exact matches the leftmost column wins, so "ID" takes the LRN.
// "Mission" stays unmatched because the alias "mi" is too short to count as a beginning.
test.each([
  [
    ['Surname', 'Given Name', 'M.I.', 'Ext.', 'Gender', 'Date of Birth', 'LRN No.'],
    { lastName: 0, firstName: 1, middleName: 2, suffix: 3, sex: 4, birthdate: 5, lrn: 6 },
  ],
  [['Apelyido', 'Pangalan', 'Kaarawan'], { lastName: 0, firstName: 1, birthdate: 2 }],
  [['Birthdate (YYYY-MM-DD)', 'Mission', 'Name'], { birthdate: 0 }],
  [['ID', 'LRN'], { lrn: 0 }],
  [['First Name of Learner', 'First Name'], { firstName: 1 }],
  [['constructor', 'Ñ'], {}],
])('%j', (headings, map) => {
  expect(detectColumnMap(headings)).toEqual(map);
});

test('the template is read back in full', () => {
  const text = importTemplateCsv();
  expect(text).toBe('\uFEFFLRN,Last Name,First Name,Middle Name,Suffix,Sex,Birthdate\r\n');
  expect(Object.keys(detectColumnMap(parseDelimited(text)[0] ?? []))).toHaveLength(7);
});

// Month first is the only reading with the year at the end, so 25/12/2011 has no month 25 to go
// to. Separators may be mixed there, but a date with the year first needs hyphens.
test.each([
  ['2011-6-5', '2011-06-05'],
  [' 6/5/2011 ', '2011-06-05'],
  ['6.5-2011', '2011-06-05'],
  ['06-05-2011', '2011-06-05'],
  ['12/25/2011', '2011-12-25'],
  ['25/12/2011', null],
  ['2/29/2011', null],
  ['5/6/11', null],
  ['2011/06/05', null],
  [' ', ''],
])('the birth date %p', (cell, key) => {
  expect(parseImportDate(cell)).toBe(key);
});

test.each([
  [' Lalaki ', 'M'],
  ['GIRL', 'F'],
  ['', ''],
  ['x', null],
  ['constructor', null],
])('the sex %p', (cell, sex) => {
  expect(parseImportSex(cell)).toBe(sex);
});

/**
 * The LRN 300 is already on the roll. Middle name and suffix have no column here and read as
 * blank.
 */
const preview = (lines: string[], hasHeader = true) =>
  buildImportPreview({
    rows: parseDelimited(lines.join('\r\n')),
    map: { lrn: 0, lastName: 1, firstName: 2, sex: 3, birthdate: 4 },
    existingLrns: new Set(['300']),
    hasHeader,
  });

const HEADER = 'LRN,Last Name,First Name,Sex,Birthdate';

test('rows are sorted by what an import would do with them', () => {
  const { valid, existing, repeated, errors } = preview([
    HEADER,
    '1-00, Reyes ,Ana,babae,6/5/2011',
    '100,Reyes,Ana Maria',
    '300,Cruz,Ben',
    '3 00,Cruz,Ben',
    '200,,Ben',
    '200,Santos,Ben',
  ]);
  expect(valid).toEqual([
    { lrn: '100', lastName: 'Reyes', firstName: 'Ana', sex: 'F', birthdate: '2011-06-05', line: 2 },
    { lrn: '200', lastName: 'Santos', firstName: 'Ben', line: 7 },
  ]);
  expect(repeated).toEqual([
    {
      line: 3,
      name: 'Reyes, Ana Maria',
      lrn: '100',
      message: 'The same LRN appears earlier in this file. The first row wins.',
    },
    expect.objectContaining({ line: 5, lrn: '300' }),
  ]);
  expect(existing).toEqual([
    {
      line: 4,
      name: 'Cruz, Ben',
      lrn: '300',
      message: 'Already on this roll. Nothing about the existing record changes.',
    },
  ]);
  expect(errors).toEqual([
    { line: 6, name: 'Ben', lrn: '200', message: 'Last name: This is required.' },
  ]);
});

// One problem is reported for each row, sex before birthdate and both before the schema's own
// checks. That is why the second row complains of its date and not of its one-digit LRN. A row
// with too few cells reads as if the rest were blank.
test.each([
  [',,,x,y', 'Sex reads "x". Use M or F, or leave it blank.'],
  [
    '1,,,m, 5/6/11 ',
    'Birthdate reads "5/6/11". Use YYYY-MM-DD, or MM/DD/YYYY with a four-digit year.',
  ],
  [',,,m,', 'LRN: Use 2–12 digits for the LRN or school ID.'],
  ['12,Reyes', 'First name: This is required.'],
])('the row %p is refused', (row, message) => {
  expect(preview([HEADER, row]).errors).toMatchObject([{ line: 2, message }]);
});

test('without a header the first row is a learner', () => {
  expect(preview(['12,Reyes,Ana'], false).valid).toMatchObject([{ lrn: '12', line: 1 }]);
  expect(preview([',,,m'], false).errors[0]?.name).toBe('(no name)');
});

// Both ends of the range are tested: an empty import fails, 1000 learners pass and 1001 don't.
test.each([
  [0, false],
  [1000, true],
  [1001, false],
])('an import of %i learners', (count, valid) => {
  const students = Array(count).fill({ lrn: '12', firstName: 'Ana', lastName: 'Reyes' });
  expect(importPayloadSchema.safeParse({ students }).success).toBe(valid);
});
