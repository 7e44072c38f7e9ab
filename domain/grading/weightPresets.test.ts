/*
 * Checks what is reported about a typed weight split and how a split compares with a preset.
 */
import {
  adjustedComponents,
  weightLabel,
  weightSplitProblem,
} from '@/domain/grading/weightPresets';

const split = (written_work: number, performance_task: number, quarterly_assessment: number) => ({
  written_work,
  performance_task,
  quarterly_assessment,
});

test.each([
  [split(30, 50, 20), null],
  [split(30.5, 49.5, 20), 'Each weight is a whole number from 1 to 100.'],
  [split(0, 80, 20), 'Each weight is a whole number from 1 to 100.'],
  [split(30, 50, 30), 'The three weights must add up to 100. They add up to 110.'],
])('%j', (weights, problem) => {
  expect(weightSplitProblem(weights)).toBe(problem);
});

test('a split is read against its preset', () => {
  expect(weightLabel('core')).toBe('30·50·20');
  // Core is 30, 50, 20, so only written work matches here.
  expect(adjustedComponents(split(30, 40, 30), 'core')).toEqual([
    'performance_task',
    'quarterly_assessment',
  ]);
});
