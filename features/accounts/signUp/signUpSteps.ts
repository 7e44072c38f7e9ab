import type { WorkspaceMode } from '@/domain/people/signUp';

export type SignUpStep =
  'EMAIL' | 'OTP' | 'PASSWORD' | 'PERSONAL' | 'WORKPLACE' | 'JOIN_CODE' | 'LEGAL';

/** "resume" takes up an account that was left unfinished; it has an address already, like Google's. */
export type SignUpVariant = 'plain' | 'google' | 'resume';

const AFTER_ADDRESS: SignUpStep[] = ['PASSWORD', 'PERSONAL', 'WORKPLACE', 'JOIN_CODE', 'LEGAL'];

const stepsOf = (variant: SignUpVariant): SignUpStep[] =>
  variant === 'plain' ? ['EMAIL', 'OTP', ...AFTER_ADDRESS] : AFTER_ADDRESS;

export const firstStep = (variant: SignUpVariant): SignUpStep =>
  variant === 'plain' ? 'EMAIL' : 'PASSWORD';

/**
 * The step before or after another, or the same one at either end. Only those who join a school
 * are asked for its code.
 */
export function stepBeside(
  step: SignUpStep,
  direction: 1 | -1,
  { variant, mode }: { variant: SignUpVariant; mode: WorkspaceMode },
): SignUpStep {
  const steps = stepsOf(variant).filter((one) => one !== 'JOIN_CODE' || mode === 'school');
  return steps[steps.indexOf(step) + direction] ?? step;
}

/** The address is not counted, and the school's code belongs to the workplace. */
export function progressAt(step: SignUpStep, variant: SignUpVariant) {
  if (step === 'EMAIL') return undefined;
  const counted = stepsOf(variant).filter((one) => one !== 'EMAIL' && one !== 'JOIN_CODE');
  const place = step === 'JOIN_CODE' ? 'WORKPLACE' : step;
  return { step: counted.indexOf(place) + 1, total: counted.length };
}
