import { useState } from 'react';
import { signInSchema } from '@/domain/people/signIn';
import { errorsByField } from '@/presentation/fields/errorsByField';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import type { useSignIn } from './useSignIn';

/** What the teacher types to sign in. The password lives as long as the screen. */
export function useSignInForm(
  initialEmail: string,
  { setFormError, onSubmit }: Pick<ReturnType<typeof useSignIn>, 'setFormError' | 'onSubmit'>,
) {
  const [email, setEmail] = useState(initialEmail);
  const [password, setPassword] = useState('');
  const { errors, show } = useFieldErrors({ email, password });
  const spots = useErrorSpots();

  async function submit() {
    setFormError(null);
    const { data, error } = signInSchema.safeParse({ email, password });
    const problems = errorsByField(error);
    if (show(problems) && data) await onSubmit(data);
    else revealFirst(problems, spots);
  }

  return { email, setEmail, password, setPassword, errors, spots, submit };
}

export type SignInForm = ReturnType<typeof useSignInForm>;
