import { isAuthError, isAuthRetryableFetchError } from '@supabase/supabase-js';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { AUTH_CALLBACK_URL, backendClient } from '@/backend/client';
import { useSession } from '@/backend/session/sessionStore';
import { emailSchema } from '@/domain/people/email';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { usePresentation } from '@/presentation/usePresentation';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useToast } from '@/shell/toasts/toastStore';
import { friendlyAuthError, SIGNED_OUT } from '../service/friendlyAuthError';
import { renewSession } from '../service/renewSession';
import { requestEmailChange } from '../service/requestEmailChange';

/** Each toast about the address replaces the one before. */
export const EMAIL_TOAST = 'email-address';

/** The account's address, and the way to another one. */
export function useEmailChange() {
  const toast = useToast();
  const { format } = usePresentation();
  const user = useSession()?.user;
  const current = user?.email ?? '';
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const [task, setTask] = useState<'send' | 'check'>('send');
  const [typed, setTyped] = useState('');
  const { errors, show } = useFieldErrors({ email: typed });
  const spots = useErrorSpots();
  const [requested, setRequested] = useState<string | null>(null);
  const awaited = user?.new_email ?? requested;
  const isCurrent = (email: string) => email.toLowerCase() === current.toLowerCase();

  function findProblem() {
    const { data: email, error } = emailSchema.safeParse(typed);
    if (error) return error.issues[0]?.message;
    return isCurrent(email) ? 'Enter a different email address.' : undefined;
  }

  function tellUpdated() {
    setRequested(null);
    toast('Email address updated.', { key: EMAIL_TOAST, tone: 'success' });
  }

  async function request() {
    const { auth } = backendClient();
    const result = await requestEmailChange(auth, typed, current, AUTH_CALLBACK_URL);
    setTyped('');
    if (result.confirmed) tellUpdated();
    else setRequested(result.email);
  }

  async function askServer() {
    const renewed = await renewSession();
    const isConfirmed = awaited && renewed?.email?.toLowerCase() === awaited.toLowerCase();
    if (isConfirmed) tellUpdated();
    else
      toast('Confirmation is still pending. Follow the links in your emails.', {
        key: EMAIL_TOAST,
      });
  }

  function wordFailure(reason: unknown) {
    const { message, retryAfterSeconds } = friendlyAuthError(reason);
    return {
      message: retryAfterSeconds
        ? format('Wait {0} seconds, then try again.', [retryAfterSeconds])
        : message,
    };
  }

  return {
    current,
    /** The address that still has to be confirmed. */
    awaited: awaited && !isCurrent(awaited) ? awaited : null,
    typed,
    setTyped,
    problem: errors.email,
    /** Where the field with its message stands. */
    spots,
    failure,
    busy,
    isSending: busy && task === 'send',
    isChecking: busy && task === 'check',
    async send() {
      if (busy || !user) return;
      clearFailure();
      if (!show({ email: findProblem() })) return revealFirst({ email: true }, spots);
      Keyboard.dismiss();
      setTask('send');
      await save(request, wordFailure);
    },
    async checkConfirmation() {
      setTask('check');
      await save(askServer, (reason) =>
        isRefusal(reason) ? { message: SIGNED_OUT } : wordFailure(reason),
      );
    },
  };
}

/** The server won't renew the session, which has ended elsewhere. */
function isRefusal(reason: unknown): boolean {
  if (!isAuthError(reason) || isAuthRetryableFetchError(reason)) return false;
  const { status = 0 } = reason;
  const isTooOften = status === 429;
  return status >= 400 && status < 500 && !isTooOften;
}
