import { passwordStrength } from './passwordRules';

test.each([
  ['', 0, 'Too weak'],
  ['abc', 1, 'Too weak'],
  ['abcdefgh', 2, 'Weak'],
  ['ÉÀÜ', 1, 'Too weak'],
  ['a 1', 3, 'Getting there'],
  ['Abcdefg1', 4, 'Almost'],
  ['Abcdefg1!', 5, 'Strong'],
  ['Ab1!'.repeat(25), 5, 'Strong'],
])('%j', (password, met, label) => {
  expect(passwordStrength(password)).toMatchObject({ met, label });
});
