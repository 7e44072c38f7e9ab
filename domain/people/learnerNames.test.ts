/*
 * Checks the full, given and family names put together from a learner's parts, where some are
 * missing or blank.
 */
import { familyName, fullName, givenName } from './learnerNames';

/**
 * The small "santos" shows that the full name keeps the spelling while the initial is made a
 * capital: "Juan S."
 */
const juan = { firstName: 'Juan', middleName: 'santos', lastName: 'Dela Cruz', suffix: 'Jr.' };

test.each([
  ['whole', juan, ['Juan santos Dela Cruz Jr.', 'Juan S.', 'Dela Cruz Jr.']],
  [
    'without the parts that are missing',
    { ...juan, middleName: null, suffix: null },
    ['Juan Dela Cruz', 'Juan', 'Dela Cruz'],
  ],
  [
    'without the blanks of a school’s roster',
    { firstName: 'Ana Maria ', middleName: ' ', lastName: 'Abad', suffix: '  ' },
    ['Ana Maria Abad', 'Ana Maria', 'Abad'],
  ],
  [
    'with the initial of a middle name after a blank',
    { ...juan, middleName: ' santos' },
    ['Juan santos Dela Cruz Jr.', 'Juan S.', 'Dela Cruz Jr.'],
  ],
])('a learner’s name is shown %s', (_case, learner, names) => {
  expect([fullName(learner), givenName(learner), familyName(learner)]).toEqual(names);
});
