import { useState } from 'react';
import { signInSchema } from '@/domain/people/signIn';
import { type FieldErrors, useFieldErrors } from '@/presentation/fields/useFieldErrors';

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
    const found: FieldErrors<SignInField> = {};
    for (const { path, message } of error?.issues ?? []) found[path[0] as SignInField] ??= message;
    if (show(found) && data) await onSubmit(data);
  }

  return { email, setEmail, password, setPassword, errors, submit };
}

export type SignInForm = ReturnType<typeof useSignInForm>;
