import type { SignUpStep, SignUpVariant } from './signUpSteps';

type StepTexts = { title: string; accent?: string; subtitle?: string };

const TEXTS: Record<SignUpStep, StepTexts> = {
  EMAIL: {
    title: 'Welcome to ELOM!\nCreate an',
    accent: 'Account',
    subtitle: 'What’s your email? We will send a 6-digit code to confirm it is yours.',
  },
  OTP: { title: 'Enter One-Time', accent: 'PIN' },
  PASSWORD: {
    title: 'Create Your',
    accent: 'Password',
    subtitle: 'Your account security is important. Please set a strong password to protect it.',
  },
  PERSONAL: {
    title: 'Set Up Your',
    accent: 'Profile',
    subtitle: 'Enter your personal information to complete account creation.',
  },
  WORKPLACE: {
    title: 'Set Up Your',
    accent: 'Workplace',
    subtitle: 'Where do you teach?\nYou can join a school later without losing anything.',
  },
  JOIN_CODE: {
    title: 'Join a',
    accent: 'School',
    subtitle: 'Enter the code provided by your school admin. It looks like BLCS-204517-QW7T3K.',
  },
  LEGAL: {
    title: 'Legal Agreements',
    subtitle: 'Please read and agree to the following Terms of Use and Privacy Policy.',
  },
};

const GOOGLE_PASSWORD =
  'Set a password so you can also sign in without Google. You can add one later in Settings.';

/** What heads each step, in English. */
export const stepTexts = (step: SignUpStep, variant: SignUpVariant): StepTexts =>
  step === 'PASSWORD' && variant === 'google'
    ? { ...TEXTS.PASSWORD, subtitle: GOOGLE_PASSWORD }
    : TEXTS[step];
