import { type AuthError, isAuthRetryableFetchError } from '@supabase/supabase-js';
import { useState } from 'react';
import { backendClient } from '@/backend/client';
import { useSetOnboarding } from '@/backend/session/sessionStore';
import { otpSchema } from '@/domain/people/signIn';
import { systemClock } from '@/platform/clock';
import { usePresentation } from '@/presentation/usePresentation';
import type { useSaving } from '@/screenkit/forms/useSaving';
import { endSessionHere } from '../service/endSessionHere';
import { friendlyAuthError, TRY_AGAIN, WRONG_CODE } from '../service/friendlyAuthError';
import { forgetAwaitedPin, isPinAwaited, noteAwaitedPin, PAUSE_S } from './awaitedPin';
import { OTP_LENGTH } from './OtpInput';
import { useCountdown } from './useCountdown';

/** A code this fresh hasn't expired: what the server refuses then was mistyped. */
const FRESH_MS = 5 * 60 * 1000;

/** Proves that an address is the teacher's own, by a PIN that is mailed to it. */
export function useEmailProof(save: ReturnType<typeof useSaving>['save']) {
  const setOnboarding = useSetOnboarding();
  const { text } = usePresentation();
  /** Runs until another code may be asked for. */
  const resend = useCountdown();
  const [sentAt, setSentAt] = useState(0);
  const [pin, setPin] = useState('');
  const [pinError, setPinError] = useState<string | null>(null);
  /** A code that the server may have taken, though no answer came. */
  const [unanswered, setUnanswered] = useState<string | null>(null);

  function enterPin(digits: string) {
    setPin(digits);
    setPinError(null);
  }

  /** Brings a code to the address. One that went there less than a minute ago is still good. */
  async function askForCode(email: string) {
    const { error } = await backendClient().auth.signInWithOtp({
      email,
      options: { shouldCreateUser: true },
    });
    // Without an answer the server may have sent one all the same.
    if (!error || isAuthRetryableFetchError(error)) await noteAwaitedPin(email);
    let waitS = PAUSE_S;
    if (error) {
      const { message, retryAfterSeconds } = friendlyAuthError(error);
      if (retryAfterSeconds === undefined) throw new Error(message);
      if (!(await isPinAwaited(email))) {
        const beginning = text('For security, you can ask for another code in');
        throw new Error(`${beginning} ${retryAfterSeconds} ${text('seconds.')}`);
      }
      waitS = retryAfterSeconds;
    }
    enterPin('');
    setSentAt(systemClock.now() - (PAUSE_S - waitS) * 1000);
    resend.start(waitS);
  }

  function wordRefusal(error: AuthError, code: string): string {
    const isMistyped =
      error.code === 'otp_expired' && code !== unanswered && systemClock.now() < sentAt + FRESH_MS;
    return isMistyped ? WRONG_CODE : friendlyAuthError(error).message;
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
      setPinError(wordRefusal(error, code));
      setUnanswered(isAuthRetryableFetchError(error) ? code : null);
      return 'refused';
    }
    await forgetAwaitedPin();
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
    /** The code as it stands may be tried once more. */
    isUnanswered: pinError !== null && pin === unanswered,
    /** Seconds until another code may be asked for. */
    resendS: resend.remaining,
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
