import { useState } from 'react';
import { signInSchema } from '@/domain/people/signIn';
import { errorsByField } from '@/presentation/fields/errorsByField';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';

type SignInField = 'email' | 'password';

/** What the teacher types to sign in. The password lives as long as the screen. */
export function useSignInForm(
  initialEmail: string,
  onSubmit: (values: Record<SignInField, string>) => unknown,
) {
  const [email, setEmail] = useState(initialEmail);
  const [password, setPassword] = useState('');
  const { errors, show } = useFieldErrors({ email, password });

  async function submit() {
    const { data, error } = signInSchema.safeParse({ email, password });
    if (show(errorsByField(error)) && data) await onSubmit(data);
  }

  return { email, setEmail, password, setPassword, errors, submit };
}

export type SignInForm = ReturnType<typeof useSignInForm>;
