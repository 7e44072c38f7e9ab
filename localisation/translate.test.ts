import table from './filipino.json';
import { formatCopy, translate, translateChildren } from './translate';

test.each(['Save', ' Save ', 'Students', '', 'Q3'])('leaves %j as it is in English', (text) => {
  expect(translate(text, 'en')).toBe(text);
  expect(translate(text, 'en', 'navigation')).toBe(text);
});

test.each([
  ['an exact row', 'Save', 'I-save'],
  ['white space around a row', ' Save ', ' I-save '],
  ['a title that ends in a line break', 'Sign in\n', 'Mag-sign in\n'],
  ['another letter case', 'save', 'I-save'],
  ['other spacing inside', 'Class   List', table['Class List']],
  ['a text that two rows fold to', 'STUDENTS', table.Students],
  ['a blank text', '  ', '  '],
  ['an unknown text', ' Juan Dela Cruz ', ' Juan Dela Cruz '],
  ['the name of an object member', 'constructor', 'constructor'],
  ['full stops in place of an ellipsis', 'Loading...', 'Loading...'],
  ['a quarter', 'Q3', 'Markahan 3'],
  ['a quarter in full', '  Quarter 4  ', 'Markahan 4'],
  ['a term', 'Term 1', 'Termino 1'],
  ['a quarter of two digits', 'Quarter 10', 'Quarter 10'],
  ['a short term label', 'T2', 'T2'],
  ['the lowest allowed year', 'Use a year from 2019 on.', 'Gumamit ng taon mula 2019 pataas.'],
  ['an age of one', '1 year old', '1 taong gulang'],
  ['an age', '12 years old', '12 taong gulang'],
  ['a nickname', 'Known as Save', 'Kilala bilang Save'],
  ['no nickname', 'Known as', 'Kilala bilang'],
])('translates %s', (_case, text, expected) => {
  expect(translate(text, 'fil')).toBe(expected);
  // The second call may be answered from memory.
  expect(translate(text, 'fil')).toBe(expected);
});

test('gives the dock its short labels', () => {
  expect(translate(' Students ', 'fil', 'navigation')).toBe('Mag-aaral');
  expect(translate('Classes', 'fil', 'navigation')).toBe('Klase');
  expect(translate('Home', 'fil', 'navigation')).toBe(table.Home);
  expect(translate('Students', 'fil')).toBe('Mga mag-aaral');
});

test.each<[string, string, (string | number | null)[], string]>([
  ['fills numbers', '{0} of {1}', [3, 10], '3 sa 10'],
  ['leaves a missing value empty', '{0} of {1}', [3], '3 sa '],
  ['leaves an absent value empty', '{0} of {1}', [null, 0], ' sa 0'],
  ['inserts values as they are', '{0} of {1}', ['{1}', 'Save'], '{1} sa Save'],
  ['fills any number of placeholders', '{11}/{00}', Array.from('abcdefghijkl'), 'l/a'],
])('%s', (_case, template, values, expected) => {
  expect(formatCopy(template, values, 'fil')).toBe(expected);
});

test('translates the texts of nested lists', () => {
  expect(translateChildren(['Save', 3, [null, 'Sync']], 'fil')).toEqual([
    'I-save',
    3,
    [null, 'I-sync'],
  ]);
});
