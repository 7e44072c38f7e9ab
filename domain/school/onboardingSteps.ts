export const ONBOARDING_STEPS = ['welcome', 'school', 'academic', 'review', 'complete'] as const;

export type OnboardingStep = (typeof ONBOARDING_STEPS)[number];

/** The status of somebody who has asked to join a school and waits for its answer. */
export const PENDING_APPROVAL = 'pending';

export type SetupProgress = {
  hasName: boolean;
  hasInstitution: boolean;
  hasPendingRequest: boolean;
  setupComplete: boolean;
  hasGradeLevels: boolean;
  hasSections: boolean;
  hasSubjects: boolean;
};

type OnboardingStepMeta = {
  id: OnboardingStep;
  label: string;
  title: string;
  summary: string;
  required: boolean;
};

export const ONBOARDING_STEP_META: Record<OnboardingStep, OnboardingStepMeta> = {
  welcome: {
    id: 'welcome',
    label: 'Account',
    title: 'Welcome to ELOM',
    summary: 'Let us set up your school workspace so your teachers can start using ELOM.',
    required: false,
  },
  school: {
    id: 'school',
    label: 'School',
    title: 'Your School',
    summary: 'The name your teachers will recognise, and the code they will use to join.',
    required: true,
  },
  academic: {
    id: 'academic',
    label: 'Academic',
    title: 'Academic Structure',
    summary: 'Grade levels and sections for this school year. Subjects are optional.',
    required: false,
  },
  review: {
    id: 'review',
    label: 'Review',
    title: 'Review Your Setup',
    summary: 'Check everything over, then open your workspace.',
    required: true,
  },
  complete: {
    id: 'complete',
    label: 'Done',
    title: 'Your workspace is ready',
    summary: 'Share the join code with your teachers whenever you are ready.',
    required: false,
  },
};

/** The step at which somebody resumes the set-up. */
export function resolveOnboardingStep(
  progress: SetupProgress,
): OnboardingStep | typeof PENDING_APPROVAL {
  if (!progress.hasName) {
    return 'welcome';
  }
  if (!progress.hasInstitution) {
    return progress.hasPendingRequest ? PENDING_APPROVAL : 'school';
  }
  if (progress.setupComplete) {
    return 'complete';
  }
  return hasAcademicStructure(progress) ? 'review' : 'academic';
}

export function canOpenStep(step: OnboardingStep, progress: SetupProgress): boolean {
  switch (step) {
    case 'welcome':
    case 'school':
      return true;
    case 'complete':
      return progress.setupComplete;
    default:
      return progress.hasInstitution;
  }
}

export function hasAcademicStructure({ hasGradeLevels, hasSections }: SetupProgress): boolean {
  return hasGradeLevels && hasSections;
}

/** What is worth finishing later; here missing subjects count too. */
export function outstandingSteps(progress: SetupProgress): OnboardingStep[] {
  return hasAcademicStructure(progress) && progress.hasSubjects ? [] : ['academic'];
}
