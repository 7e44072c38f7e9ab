import { neededWork } from './neededWork';

const item = (component: 'written_work' | 'quarterly_assessment', place: object) => ({
  component,
  ...place,
});

test('a term’s component waits for the examinations and domains without a score', () => {
  const exams = [item('quarterly_assessment', { assessmentPart: 'term_exam' })];
  expect(neededWork('quarterly_assessment', 'terms', 'ks23_academic', exams)).toEqual([
    ['Examinations', 'Summative Assessment 1'],
    ['Examinations', 'Summative Assessment 2'],
  ]);
  expect(neededWork('quarterly_assessment', 'terms', 'ks23_academic', [])).toEqual([
    ['Examinations'],
  ]);
  const works = [item('written_work', { assessmentDomain: 'cognitive' })];
  expect(neededWork('written_work', 'terms', 'ks23_values', works)).toEqual([
    ['Written Work', 'Affective'],
  ]);
  // Its domain doesn't belong there.
  expect(neededWork('written_work', 'terms', 'ks23_academic', works)).toEqual([['Written Work']]);
});
