import { useState } from 'react';
import { signInSchema } from '@/domain/people/signIn';
import { errorsByField } from '@/presentation/fields/errorsByField';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import type { useSignIn } from './useSignIn';

/** What the teacher types to sign in. The password lives as long as the screen. */
export function useSignInForm(
  initialEmail: string,
  { setFormError, onSubmit }: Pick<ReturnType<typeof useSignIn>, 'setFormError' | 'onSubmit'>,
) {
  const [email, setEmail] = useState(initialEmail);
  const [password, setPassword] = useState('');
  const { errors, show } = useFieldErrors({ email, password });

  async function submit() {
    setFormError(null);
    const { data, error } = signInSchema.safeParse({ email, password });
    if (show(errorsByField(error)) && data) await onSubmit(data);
  }

  return { email, setEmail, password, setPassword, errors, submit };
}

export type SignInForm = ReturnType<typeof useSignInForm>;
