import {
  canOpenStep,
  outstandingSteps,
  resolveOnboardingStep,
  type SetupProgress,
} from '@/domain/school/onboardingSteps';

const NOTHING: SetupProgress = {
  hasName: false,
  hasInstitution: false,
  hasPendingRequest: false,
  setupComplete: false,
  hasGradeLevels: false,
  hasSections: false,
  hasSubjects: false,
};
const SCHOOL = { ...NOTHING, hasName: true, hasInstitution: true };

test.each([
  [{ ...SCHOOL, hasName: false, setupComplete: true }, 'welcome'],
  [{ ...NOTHING, hasName: true }, 'school'],
  [{ ...NOTHING, hasName: true, hasPendingRequest: true }, 'pending'],
  [{ ...SCHOOL, hasPendingRequest: true, hasGradeLevels: true }, 'academic'],
  [{ ...SCHOOL, hasGradeLevels: true, hasSections: true }, 'review'],
  [{ ...SCHOOL, setupComplete: true }, 'complete'],
])('set-up %# resumes at %s', (progress, step) => {
  expect(resolveOnboardingStep(progress)).toBe(step);
});

test('later steps open with the school, the last one at the end', () => {
  expect(canOpenStep('school', NOTHING)).toBe(true);
  expect(canOpenStep('review', NOTHING)).toBe(false);
  expect(canOpenStep('review', SCHOOL)).toBe(true);
  expect(canOpenStep('complete', SCHOOL)).toBe(false);
});

test('missing subjects stay outstanding', () => {
  const structured = { ...SCHOOL, hasGradeLevels: true, hasSections: true };
  expect(outstandingSteps(structured)).toEqual(['academic']);
  expect(outstandingSteps({ ...structured, hasSubjects: true })).toEqual([]);
});
