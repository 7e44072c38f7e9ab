import type { GradeComponent } from '@/domain/grading/gradeComponents';
import {
  computeFinalGrade,
  computeQuarterlyGrade,
  computeQuarterlyGradeFromTotals,
} from '@/domain/grading/quarterGrade';
import { WEIGHT_PRESETS } from '@/domain/grading/weightPresets';

const work = (component: GradeComponent, score: number | null, maxScore: number) => ({
  component,
  score,
  maxScore,
});

test('a quarter grade weighs the percentages of all scored work', () => {
  const grade = computeQuarterlyGrade(
    [
      work('written_work', 12, 10),
      work('written_work', 15, 20),
      work('written_work', null, 100),
      work('written_work', 5, 0),
      work('performance_task', 40, 50),
      work('quarterly_assessment', 35, 50),
    ],
    'core',
  );
  expect(grade).toMatchObject({ missing: [], initialGrade: 81, quarterlyGrade: 88 });
  expect(grade.components[0]).toEqual({
    component: 'written_work',
    weight: 30,
    scoredItems: 2,
    rawTotal: 27,
    possibleTotal: 30,
    percentageScore: 90,
    weightedScore: 27,
  });
});

test('a component without scored work leaves the grade open', () => {
  const grade = computeQuarterlyGrade(
    [
      work('written_work', 9, 10),
      work('performance_task', null, 10),
      work('quarterly_assessment', 0, 0),
    ],
    'core',
  );
  expect(grade).toMatchObject({
    missing: ['performance_task', 'quarterly_assessment'],
    initialGrade: null,
    quarterlyGrade: null,
  });
  expect(grade.components[0]?.weightedScore).toBe(27);
});

test.each([
  ['no points at all', 0, 0, 60],
  ['full marks', 50, 100, 100],
])('%s', (_case, score, initialGrade, quarterlyGrade) => {
  const scores = (['written_work', 'performance_task', 'quarterly_assessment'] as const).map(
    (component) => work(component, score, 50),
  );
  expect(computeQuarterlyGrade(scores, 'stem')).toMatchObject({ initialGrade, quarterlyGrade });
});

test('totals grade like the work they sum up', () => {
  const grade = computeQuarterlyGradeFromTotals(
    [
      { component: 'written_work', rawTotal: 27, possibleTotal: 30, scoredItems: 4 },
      { component: 'performance_task', rawTotal: 40, possibleTotal: 50, scoredItems: 2 },
      { component: 'quarterly_assessment', rawTotal: 0, possibleTotal: 0, scoredItems: 3 },
    ],
    WEIGHT_PRESETS.core,
  );
  expect(grade.missing).toEqual(['quarterly_assessment']);
  expect(grade.components.map((component) => component.scoredItems)).toEqual([4, 2, 3]);
});

test.each([
  [[80, 81, 82, 83], 82],
  [[75, null, 80, 80], null],
  [[], null],
])('the final grade of %j is %p', (grades, final) => {
  expect(computeFinalGrade(grades)).toBe(final);
});
