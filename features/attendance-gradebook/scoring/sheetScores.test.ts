import { changedScores, enteredScores, filterLearners, sumUpSheet } from './sheetScores';

const ROSTER = ['ana', 'ben', 'carla', 'dora'];

test.each([
  ['blanks don’t count', { ana: '7', ben: ' ', carla: '8' }, { entered: 2, average: 7.5 }],
  ['a zero does', { ana: '0', ben: '10' }, { average: 5, lowest: 0 }],
  [
    'decimals and the maximum are scores',
    { ana: '.5', ben: '10' },
    { invalidIds: [], highest: 10 },
  ],
  [
    'what can’t be a score is entered all the same, and left out of the figures',
    { dora: '10.5', carla: '-1', ben: '1,5', ana: '4' },
    { entered: 4, invalidIds: ['ben', 'carla', 'dora'], average: 4 },
  ],
  ['nothing valid has no figures', { ana: 'x' }, { average: null, highest: null, lowest: null }],
  ['somebody who has left the class', { ella: '9' }, { entered: 0, total: 4 }],
])('%s', (_case, texts, summary) => {
  expect(sumUpSheet(ROSTER, texts as Record<string, string>, 10)).toMatchObject(summary);
});

test('all entered and cleared scores count as saved, but only the changed ones are written', () => {
  const saved = { ana: 7, ben: 8, carla: null, ella: 3 };
  const entries = enteredScores(ROSTER, { ana: '7.0', ben: '', carla: ' 9 ', ella: '4' }, saved);
  expect(entries).toEqual([
    { studentId: 'ana', score: 7 },
    { studentId: 'carla', score: 9 },
    { studentId: 'ben', score: null },
  ]);
  expect(changedScores(entries, saved).map(({ studentId }) => studentId)).toEqual(['carla', 'ben']);
});

test.each([
  ['unscored', null, ['ben', 'dora']],
  ['unscored', 'ana', ['ana', 'ben', 'dora']],
  ['invalid', 'ana', ['ana', 'carla']],
  ['all', null, ROSTER],
] as const)('a learner stays under "%s" while %s is typed', (filter, focusedId, shown) => {
  const learners = ROSTER.map((studentId) => ({ studentId }));
  const texts = { ana: '1', carla: '11' };
  const rows = filterLearners(learners, { filter, texts, maxScore: 10, focusedId });
  expect(rows.map(({ studentId }) => studentId)).toEqual(shown);
});
