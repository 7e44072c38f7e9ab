import {
  parsePerformancePeriod,
  performancePeriodOptions,
  performanceSystem,
  periodValue,
} from './performancePeriods';

test('every option can be chosen, and nothing else', () => {
  const options = performancePeriodOptions();
  expect(options.map(({ label }) => label).join()).toBe(
    'Quarter 1,Quarter 2,Quarter 3,Quarter 4,Term 1,Term 2,Term 3',
  );
  expect(options.filter(({ separated }) => separated)).toMatchObject([{ label: 'Term 1' }]);
  for (const { value } of options) {
    const period = parsePerformancePeriod(value);
    expect(period && periodValue(period)).toBe(value);
  }
  for (const value of ['terms:4', 'quarters:0', 'quarters:11', 'years:1', '']) {
    expect(parsePerformancePeriod(value)).toBeNull();
  }
});

test.each([
  ['terms', ['quarters'], 'terms'],
  [null, ['terms', 'quarters'], 'quarters'],
  [null, ['terms'], 'terms'],
  [null, [], 'quarters'],
] as const)('of a choice of %s and classes in %j, %s show', (chosen, available, shown) => {
  expect(performanceSystem(chosen, available)).toBe(shown);
});
