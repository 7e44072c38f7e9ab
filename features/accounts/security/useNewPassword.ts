import { isAuthApiError, isAuthRetryableFetchError } from '@supabase/supabase-js';
import { useRef, useState } from 'react';
import { backendClient } from '@/backend/client';
import { useHasPassword } from '@/backend/session/sessionStore';
import { passwordSchema } from '@/domain/people/password';
import { type FieldErrors, useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { useTouchedErrors } from '@/presentation/fields/useTouchedErrors';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { useSaving } from '@/screenkit/forms/useSaving';
import { checkCurrentPassword } from '../service/checkCurrentPassword';
import { friendlyAuthError } from '../service/friendlyAuthError';

const BLANK = { current: '', password: '', confirm: '' };
export type PasswordFieldName = keyof typeof BLANK;

const CURRENT_MISSING = 'Enter your current password.';
const CURRENT_WRONG = 'That is not your current password.';

/** The form for a first password or another one. `onSaved` leaves the screen. */
export function useNewPassword(onSaved: (isChange: boolean) => void) {
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const hasPassword = useHasPassword();
  /** The server knows of a password that the session doesn't tell of. */
  const [isDemanded, setDemanded] = useState(false);
  const [isChange, setChange] = useState(hasPassword);
  // The session tells of a first password before the screen has gone.
  if (!busy && isChange !== (hasPassword || isDemanded)) setChange(!isChange);
  const [values, setValues] = useState(BLANK);
  const { current, password, confirm } = values;
  const rules = useTouchedErrors<PasswordFieldName>(values, {
    password: passwordSchema.safeParse(password).error?.issues[0]?.message,
    confirm: confirm === password ? undefined : 'The two passwords do not match.',
  });
  const refusals = useFieldErrors(values);
  const spots = useErrorSpots();
  /** A password that may have been set, though no answer came. */
  const unanswered = useRef<string | null>(null);

  function refusedHere(): FieldErrors<PasswordFieldName> {
    if (isChange && !current) return { current: CURRENT_MISSING };
    if (isChange && current === password) {
      return { password: 'Choose a password different from your current one.' };
    }
    return {};
  }

  function refuse(errors: FieldErrors<PasswordFieldName>) {
    refusals.show(errors);
    revealFirst(errors, spots);
  }

  async function update() {
    // After a try without an answer the current password may be the new one.
    const isRetry = unanswered.current === password;
    const refusal = isChange && !isRetry ? await checkCurrentPassword(current) : null;
    if (refusal?.code === 'invalid_credentials') {
      refuse({ current: CURRENT_WRONG });
      return;
    }
    if (refusal) throw new Error(friendlyAuthError(refusal).message);

    const error = await sendPassword(password, isChange ? current : undefined);
    const code = isAuthApiError(error) ? error.code : undefined;
    const isSet = !error || (code && unanswered.current === password && (await isAlreadySet()));
    if (isSet) {
      onSaved(isChange);
      return 'left' as const;
    }
    if (isAuthRetryableFetchError(error)) unanswered.current = password;
    if (code === 'current_password_required' && !isChange) {
      setDemanded(true);
      refuse({ current: CURRENT_MISSING });
    } else if (code === 'current_password_required' || code === 'current_password_invalid') {
      refuse({ current: CURRENT_WRONG });
    } else {
      throw new Error(friendlyAuthError(error).message);
    }
  }

  /** The server refuses the password that the account has as a new one, and changes nothing. */
  async function isAlreadySet() {
    const error = await sendPassword(password, password);
    return !error || (isAuthApiError(error) && error.code === 'same_password');
  }

  return {
    isChange,
    values,
    busy,
    failure,
    clearFailure,
    errorOf: (name: PasswordFieldName) => rules.errors[name] ?? refusals.errors[name],
    type(name: PasswordFieldName, typed: string) {
      setValues((last) => ({ ...last, [name]: typed }));
      refusals.show({});
    },
    leave: rules.leave,
    /** Where the fields with their messages stand. */
    spots,
    async submit() {
      if (busy) return;
      const wrong = rules.check(['password', 'confirm']);
      if (wrong) return revealFirst({ [wrong]: true }, spots);
      const refused = refusedHere();
      if (!refusals.show(refused)) return revealFirst(refused, spots);
      await save(update, 'That did not go through. Try again in a moment.');
    },
  };
}

async function sendPassword(password: string, currentPassword?: string) {
  const { error } = await backendClient().auth.updateUser({
    password,
    current_password: currentPassword,
    data: { has_password: true },
  });
  return error;
}
