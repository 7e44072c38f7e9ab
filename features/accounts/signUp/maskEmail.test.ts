import { maskEmail } from './maskEmail';

test.each([
  ['anna@example.com', 'anna@example.com'],
  ['annas@example.com', 'ann***s@example.com'],
  ['andrea.reyes@school.edu.ph', 'and***s@school.edu.ph'],
])('%s', (address, shown) => {
  expect(maskEmail(address)).toBe(shown);
});
