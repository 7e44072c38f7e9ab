import { progressAt, type SignUpStep, type SignUpVariant, stepBeside } from './signUpSteps';

function road(variant: SignUpVariant, mode: 'personal' | 'school', from: SignUpStep) {
  const steps = [from];
  for (;;) {
    const last = steps.at(-1) ?? from;
    const next = stepBeside(last, 1, { variant, mode });
    if (next === last) return steps;
    expect(stepBeside(next, -1, { variant, mode })).toBe(last);
    steps.push(next);
  }
}
const progress = (variant: SignUpVariant) => (step: SignUpStep) => {
  const at = progressAt(step, variant);
  return at ? `${at.step}/${at.total}` : null;
};

test('leads through the steps of each variant, and back the same way', () => {
  const own = road('plain', 'personal', 'EMAIL');
  expect(own).toEqual(['EMAIL', 'OTP', 'PASSWORD', 'PERSONAL', 'WORKPLACE', 'LEGAL']);
  expect(own.map(progress('plain'))).toEqual([null, '1/5', '2/5', '3/5', '4/5', '5/5']);

  const school = road('resume', 'school', 'PASSWORD');
  expect(school).toEqual(['PASSWORD', 'PERSONAL', 'WORKPLACE', 'JOIN_CODE', 'LEGAL']);
  expect(school.map(progress('resume'))).toEqual(['1/4', '2/4', '3/4', '3/4', '4/4']);
});
