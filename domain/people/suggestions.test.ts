/*
 * Checks how suggestions are ranked, merged and matched once case, accents and full stops are
 * folded away.
 */
import { GUARDIAN_RELATIONSHIPS } from '@/domain/people/guardianContact';
import {
  canonicalSuggestion,
  distinctSuggestions,
  matchSuggestions,
  NAME_SUFFIXES,
} from '@/domain/people/suggestions';

// "pena" shows the ranking: a text that starts with it, then one with a later word that does, then
// "Capena", which only contains it.
test.each([
  [GUARDIAN_RELATIONSHIPS, 'moth', ['Mother', 'Grandmother', 'Stepmother']],
  [GUARDIAN_RELATIONSHIPS, 'PARENT', ['Foster parent']],
  [GUARDIAN_RELATIONSHIPS, ' ', [...GUARDIAN_RELATIONSHIPS]],
  [NAME_SUFFIXES, 'jr', ['Jr.']],
  [NAME_SUFFIXES, 'i', ['II', 'III', 'IV']],
  [['San Peña', 'Peñafrancia', 'Capena'], 'pena', ['Peñafrancia', 'San Peña', 'Capena']],
])('among %j, %p finds %j', (options, query, matches) => {
  expect(matchSuggestions(options, query)).toEqual(matches);
});

test('values in use are offered once each, in their usual spelling', () => {
  const values = [
    'room 10',
    'Room 2',
    'lab',
    ' Lab ',
    'Lab',
    null,
    ' ',
    'constructor',
    'Jr',
    'Jr.',
  ];
  // "Lab" counts twice after trimming and beats "lab". "Jr" and "Jr." tie, so the first one met
  // stays. Numbers sort by value, 2 before 10.
  expect(distinctSuggestions(values)).toEqual(['constructor', 'Jr', 'Lab', 'Room 2', 'room 10']);
});

test('a typed text stands for the option that folds alike', () => {
  expect(canonicalSuggestion(NAME_SUFFIXES, 'sr')).toBe('Sr.');
  expect(canonicalSuggestion(NAME_SUFFIXES, 's')).toBeNull();
  expect(canonicalSuggestion(NAME_SUFFIXES, ' ')).toBeNull();
});
