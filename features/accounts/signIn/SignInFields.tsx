import { useRouter } from 'expo-router';
import type { Ref, RefObject } from 'react';
import type { TextInput } from 'react-native';
import { PasswordField } from '@/presentation/fields/PasswordField';
import { TextLink } from '@/presentation/TextLink';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { EmailField } from '../kit/EmailField';
import type { SignInForm } from './useSignInForm';

type EmailFieldProps = { form: SignInForm; busy: boolean; next: RefObject<TextInput | null> };

export function SignInEmailField({ form, busy, next }: EmailFieldProps) {
  return (
    <ErrorSpot spots={form.spots} field="email">
      <EmailField
        value={form.email}
        onChangeText={form.setEmail}
        error={form.errors.email}
        editable={!busy}
        next={next}
      />
    </ErrorSpot>
  );
}

type PasswordFieldProps = {
  ref?: Ref<TextInput>;
  form: SignInForm;
  busy: boolean;
  placeholder: string;
  /** The account was chosen before the password was asked for: recovery leads back there. */
  returning?: boolean;
};

export function SignInPasswordField({
  ref,
  form,
  busy,
  placeholder,
  returning = false,
}: PasswordFieldProps) {
  const router = useRouter();
  const { text } = usePresentation();
  const recover = () =>
    router.push({
      pathname: '/forgot-password',
      params: { email: form.email, ...(returning && { returning: '1' }) },
    });
  return (
    <ErrorSpot spots={form.spots} field="password">
      <PasswordField
        ref={ref}
        label="Password"
        placeholder={text(placeholder)}
        labelAccessory={
          <TextLink label="Forgot password?" tone="quiet" disabled={busy} onPress={recover} />
        }
        value={form.password}
        onChangeText={form.setPassword}
        error={form.errors.password}
        editable={!busy}
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={() => void form.submit()}
      />
    </ErrorSpot>
  );
}
