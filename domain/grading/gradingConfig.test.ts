/*
 * Checks which combinations of system, profile and scale are allowed, with their exact messages,
 * and how a configuration is put together from form fields and stored columns.
 */
import {
  DEFAULT_GRADING_CONFIG,
  gradingConfigSchema,
  normalizeGradingConfig,
} from '@/domain/grading/gradingConfig';
import { problemsOf } from '@/domain/testing/problemsOf';

const transition = 'Existing subject weights in transition use the adjusted grade scale.';

test.each([
  ['quarters', null, null, []],
  ['terms', 'ks23_academic', 'raw', []],
  ['terms', 'legacy_subject', 'adjusted', []],
  ['terms', 'legacy_subject', 'raw', [`gradeScale: ${transition}`]],
  [
    'terms',
    null,
    null,
    ['gradingProfile: Choose a term grading profile.', 'gradeScale: Choose a grade scale.'],
  ],
  [
    'quarters',
    'ks23_academic',
    'raw',
    [
      'gradingProfile: Quarter classes cannot have a term grading profile.',
      'gradeScale: Quarter classes use their existing grade scale.',
    ],
  ],
])('%s with profile %s and scale %s', (gradingSystem, gradingProfile, gradeScale, problems) => {
  const config = { gradingSystem, gradingProfile, gradeScale };
  // Both problems of a combination are expected, in the order profile, then scale.
  expect(problemsOf(gradingConfigSchema, config)).toEqual(problems);
});

test('a field that is no code is reported without the combination rules', () => {
  const config = { gradingSystem: 'terms', gradingProfile: 'ks99', gradeScale: null };
  // The missing scale would be a second problem in a term class. It isn't reported, because the
  // unknown profile already stops the combination rules.
  expect(problemsOf(gradingConfigSchema, config)).toHaveLength(1);
});

test('a configuration is read from form fields first, then from stored columns', () => {
  expect(normalizeGradingConfig({})).toEqual(DEFAULT_GRADING_CONFIG);
  // A null form field doesn't count as a choice, so the stored 'terms' is used.
  expect(
    normalizeGradingConfig({
      gradingSystem: null,
      grading_system: 'terms',
      grading_profile: 'ks23_academic',
      grade_scale: 'raw',
    }),
  ).toEqual({ gradingSystem: 'terms', gradingProfile: 'ks23_academic', gradeScale: 'raw' });
  // Only the system has a default other than null. Once it is 'terms', a profile and a scale must
  // be given.
  expect(() => normalizeGradingConfig({ grading_system: 'terms' })).toThrow(
    'Choose a term grading profile.',
  );
  expect(() => normalizeGradingConfig({ gradingSystem: '' })).toThrow();
});
