import { useRouter } from 'expo-router';
import { useState } from 'react';
import { pickProfilePhoto } from '@/backend/session/profilePhoto';
import { useSetOnboarding } from '@/backend/session/sessionStore';
import type { WorkspaceMode } from '@/domain/people/signUp';
import { useSaving } from '@/screenkit/forms/useSaving';
import { type ChosenPhoto, handover } from '../creation/handover';
import { signInWithGoogle } from '../google/googleSignIn';
import { signUpWithGoogle } from '../kit/authDoors';
import { TRY_AGAIN } from '../service/friendlyAuthError';
import { leaveUnfinishedAccount } from '../service/leaveUnfinishedAccount';
import { firstStep, type SignUpStep, type SignUpVariant, stepBeside } from './signUpSteps';
import { useEmailProof } from './useEmailProof';
import { useSchoolLookup } from './useSchoolLookup';
import { type SignUpField, useSignUpForm } from './useSignUpForm';

const FIELDS: Record<SignUpStep, SignUpField[]> = {
  EMAIL: ['email'],
  OTP: [],
  PASSWORD: ['password', 'confirmPassword'],
  PERSONAL: ['firstName', 'lastName', 'nickname', 'honorific', 'birthDate'],
  WORKPLACE: [],
  JOIN_CODE: ['joinCode'],
  LEGAL: [],
};

export type SignUpOpening = {
  variant: SignUpVariant;
  email?: string;
  fullName?: string;
  avatarUrl?: string;
};

type SignUpQuestion = 'exists' | 'leave' | 'verified';

/** The way through the steps to a new account, and out of them. */
export function useSignUp({ variant, avatarUrl, ...start }: SignUpOpening) {
  const router = useRouter();
  const setOnboarding = useSetOnboarding();
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const form = useSignUpForm({ variant, ...start });
  const proof = useEmailProof(save);
  const school = useSchoolLookup(form.mode === 'school' ? form.values.joinCode : '');
  const [step, setStep] = useState(firstStep(variant));
  const [question, setQuestion] = useState<SignUpQuestion | null>(null);
  const [photo, setPhoto] = useState<ChosenPhoto | null>(
    avatarUrl ? { uri: avatarUrl, mimeType: 'image/jpeg' } : null,
  );
  const [hasChosenWorkplace, setChosenWorkplace] = useState(false);
  const isVerified = step !== 'EMAIL' && step !== 'OTP';

  function move(direction: 1 | -1, mode = form.mode) {
    clearFailure();
    setStep(stepBeside(step, direction, { variant, mode }));
  }

  async function sendCode() {
    if (!form.passes(['email'])) return;
    // Without the space that a keyboard adds after a suggestion.
    const email = form.values.email.trim().toLowerCase();
    await save(async () => {
      form.setValue('email', email);
      await proof.askForCode(email);
      setStep('OTP');
    }, TRY_AGAIN);
  }

  const verify = (code: string) =>
    proof.verify(form.values.email, code, (outcome) => {
      if (outcome === 'new') setStep('PASSWORD');
      else setQuestion('exists');
    });

  async function requireSchool() {
    const { lookup } = school;
    if (lookup.status === 'checking') {
      throw new Error('Still checking that code. Give it a moment.');
    }
    const found = lookup.status === 'error' ? await school.again() : lookup;
    if (found.status === 'found') return;
    throw new Error(
      found.status === 'error'
        ? found.message
        : 'That code does not match any school on ELOM. Check it with your school admin.',
    );
  }

  async function goOn() {
    clearFailure();
    if (!form.passes(FIELDS[step])) return;
    if (step !== 'JOIN_CODE') return move(1);
    if (await save(requireSchool, TRY_AGAIN)) move(1);
  }

  function leave() {
    setQuestion(null);
    return save(() => leaveUnfinishedAccount(router), 'Could not go back. Please try again.');
  }

  function back() {
    if (busy) return;
    clearFailure();
    if (step === 'PASSWORD') return setQuestion('verified');
    if (step === 'EMAIL') return form.values.email ? setQuestion('leave') : void leave();
    if (step === 'OTP') proof.stopResend();
    move(-1);
  }

  /** Takes the teacher to the first field that is wrong, or on to the creation of the account. */
  function agree() {
    return save(async () => {
      if (form.data) {
        const { email: _email, usesOAuth: _google, confirmPassword: _same, ...account } = form.data;
        handover.leave({ ...account, photo });
        router.replace('/creating');
        return 'left';
      }
      const [wrong, message] = Object.entries(form.problems)[0] ?? [];
      const place = (Object.keys(FIELDS) as SignUpStep[]).find((one) =>
        FIELDS[one].includes(wrong as SignUpField),
      );
      if (place) setStep(place);
      throw new Error(message ?? 'Check the highlighted field and try again.');
    }, TRY_AGAIN);
  }

  function continueWithGoogle() {
    return save(async () => {
      const result = await signInWithGoogle();
      if (result.status === 'error') throw new Error(result.message);
      if (result.status === 'cancelled') return;
      setOnboarding(result.isNewAccount);
      if (!result.isNewAccount) return;
      signUpWithGoogle(router, result.profile);
      return 'left';
    }, TRY_AGAIN);
  }

  return {
    variant,
    step,
    form,
    proof,
    lookup: school.lookup,
    photo,
    isVerified,
    busy,
    failure,
    clearFailure,
    question,
    ask: setQuestion,
    sendCode,
    verify,
    addDigit(digit: string) {
      const code = proof.addDigit(digit);
      if (code) void verify(code);
    },
    goOn,
    back,
    leave,
    agree,
    continueWithGoogle,
    workplace: hasChosenWorkplace ? form.mode : null,
    chooseWorkplace(mode: WorkspaceMode) {
      setChosenWorkplace(true);
      form.setMode(mode);
      if (mode === 'personal') form.setValue('joinCode', '');
      move(1, mode);
    },
    skipPassword() {
      form.setValue('password', '');
      form.setValue('confirmPassword', '');
      move(1);
    },
    async pickPhoto() {
      // Refused, turned back from or unreadable: the photo stays as it was.
      const picked = await pickProfilePhoto().catch(() => null);
      if (picked) setPhoto(picked);
    },
    changeEmail() {
      proof.enterPin('');
      proof.stopResend();
      form.setValue('email', '');
      setQuestion(null);
      setStep('EMAIL');
    },
  };
}

export type SignUpFlow = ReturnType<typeof useSignUp>;
