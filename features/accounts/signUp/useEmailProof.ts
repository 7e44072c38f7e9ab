import { useState } from 'react';
import { backendClient } from '@/backend/client';
import { useSetOnboarding } from '@/backend/session/sessionStore';
import { otpSchema } from '@/domain/people/signIn';
import type { useSaving } from '@/screenkit/forms/useSaving';
import { endSessionHere } from '../service/endSessionHere';
import { friendlyAuthError, TRY_AGAIN } from '../service/friendlyAuthError';
import { OTP_LENGTH } from './OtpInput';
import { useCountdown } from './useCountdown';

const RESEND_S = 60;

/** Proves that an address is the teacher's own, by a PIN that is mailed to it. */
export function useEmailProof(save: ReturnType<typeof useSaving>['save']) {
  const setOnboarding = useSetOnboarding();
  const resend = useCountdown(RESEND_S);
  /** How long the server asks to wait before the next code. */
  const wait = useCountdown(0);
  const [pin, setPin] = useState('');
  const [pinError, setPinError] = useState<string | null>(null);

  function enterPin(digits: string) {
    setPin(digits);
    setPinError(null);
  }

  /** Tells whether a code is on its way. */
  async function askForCode(email: string): Promise<boolean> {
    const { error } = await backendClient().auth.signInWithOtp({
      email,
      options: { shouldCreateUser: true },
    });
    if (!error) {
      enterPin('');
      resend.start();
      return true;
    }
    const { message, retryAfterSeconds } = friendlyAuthError(error);
    if (retryAfterSeconds === undefined) throw new Error(message);
    wait.startFrom(retryAfterSeconds);
    return false;
  }

  /** Signs in with the code. Gives what became of it. */
  async function tryCode(email: string, code: string): Promise<'new' | 'exists' | 'refused'> {
    // The session that this brings must not open the app yet.
    setOnboarding(true);
    const { data, error } = await backendClient().auth.verifyOtp({
      email,
      token: code,
      type: 'email',
    });
    if (error) {
      setOnboarding(false);
      setPinError(friendlyAuthError(error).message);
      return 'refused';
    }
    if (data.user?.user_metadata.elom_onboarded !== true) {
      resend.clear();
      return 'new';
    }
    await endSessionHere();
    setOnboarding(false);
    return 'exists';
  }

  return {
    pin,
    pinError,
    enterPin,
    askForCode,
    /** Seconds until a code may be asked for: the first one, or another one. */
    waitS: wait.remaining,
    resendS: Math.max(wait.remaining, resend.remaining),
    stopResend: resend.clear,
    async verify(email: string, code: string, goOn: (outcome: 'new' | 'exists') => void) {
      const { error } = otpSchema.safeParse(code);
      setPinError(error?.issues[0]?.message ?? null);
      if (error) return;
      await save(async () => {
        const outcome = await tryCode(email, code);
        if (outcome !== 'refused') goOn(outcome);
      }, TRY_AGAIN);
    },
    /** The next digit, as the pad gives it. */
    addDigit(digit: string): string | null {
      if (pin.length >= OTP_LENGTH) return null;
      enterPin(pin + digit);
      return pin.length + 1 === OTP_LENGTH ? pin + digit : null;
    },
  };
}
