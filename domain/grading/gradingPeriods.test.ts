import type { GradeComponent } from '@/domain/grading/gradeComponents';
import type { GradingSystem } from '@/domain/grading/gradingConfig';
import {
  componentLabel,
  currentPeriod,
  currentQuarter,
  isValidPeriod,
  periodLabel,
  periodOptions,
} from '@/domain/grading/gradingPeriods';

test.each([
  ['quarters', 4, true],
  ['terms', 3, true],
  ['terms', 4, false],
  ['quarters', 0, false],
  ['quarters', 2.5, false],
  ['quarters', '1', false],
  ['Quarters', 1, false],
  ['constructor', 1, false],
])('%s has a period %p: %p', (system, period, valid) => {
  expect(isValidPeriod(system, period)).toBe(valid);
});

test('periods are named after their system', () => {
  expect(periodLabel('quarters', 2)).toBe('Quarter 2');
  expect(periodLabel('terms', 3, true)).toBe('T3');
  expect(() => periodLabel('quarters', 5)).toThrow(new RangeError('Invalid grading period.'));
  expect(periodOptions('terms')).toEqual([
    { value: 1, label: 'Term 1' },
    { value: 2, label: 'Term 2' },
    { value: 3, label: 'Term 3' },
  ]);
  expect(() => periodOptions('years' as GradingSystem)).toThrow();
});

test('only the last component is called otherwise in a term class', () => {
  expect(componentLabel('terms', 'quarterly_assessment')).toBe('Examinations');
  expect(componentLabel('quarters', 'quarterly_assessment')).toBe('Quarterly Assessment');
  expect(componentLabel('terms', 'written_work')).toBe('Written Work');
  expect(() => componentLabel('terms', 'toString' as GradeComponent)).toThrow(
    new RangeError('Invalid grade component.'),
  );
});

test.each([
  [new Date(2025, 4, 31, 23, 59), 4],
  [new Date(2025, 5, 1, 0, 1), 1],
  [new Date(2025, 10, 30), 2],
  [new Date(2025, 11, 1), 3],
  [new Date(2026, 1, 28), 3],
  [new Date(2026, 2, 1), 4],
])('%s falls in quarter %i', (date, quarter) => {
  expect(currentQuarter(date)).toBe(quarter);
});

test.each([
  [new Date(2026, 8, 15), 1],
  [new Date(2026, 8, 16), 2],
  [new Date(2026, 11, 18), 2],
  [new Date(2027, 0, 4), 3],
  [new Date(2027, 3, 8), 3],
])('%s falls in term %i', (date, term) => {
  expect(currentPeriod('terms', date)).toBe(term);
});
