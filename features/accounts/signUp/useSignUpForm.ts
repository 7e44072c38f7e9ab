import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { splitFullName } from '@/domain/people/names';
import { signUpSchema, type WorkspaceMode } from '@/domain/people/signUp';
import { errorsByField } from '@/presentation/fields/errorsByField';
import type { FieldErrors } from '@/presentation/fields/useFieldErrors';
import { useTouchedErrors } from '@/presentation/fields/useTouchedErrors';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import type { SignUpVariant } from './signUpSteps';

/** The form as typed; what was left out is empty. */
const BLANK = {
  email: '',
  password: '',
  confirmPassword: '',
  firstName: '',
  lastName: '',
  nickname: '',
  honorific: '',
  birthDate: '',
  joinCode: '',
};

export type SignUpField = keyof typeof BLANK;
type SignUpValues = typeof BLANK;

type SignUpStart = { variant: SignUpVariant; email?: string; fullName?: string };

function check(values: SignUpValues, mode: WorkspaceMode, variant: SignUpVariant) {
  const { data, error } = signUpSchema.safeParse({
    ...values,
    email: variant === 'plain' ? values.email : undefined,
    password: values.password || undefined,
    confirmPassword: values.confirmPassword || undefined,
    honorific: values.honorific || undefined,
    usesOAuth: variant === 'google',
    mode,
  });
  const problems: FieldErrors<SignUpField> = errorsByField(error);
  return { data, problems };
}

/** What the teacher tells on the way to an account. All of it lives as long as the screen. */
export function useSignUpForm({ variant, email = '', fullName = '' }: SignUpStart) {
  const [values, setValues] = useState({ ...BLANK, email, ...splitFullName(fullName) });
  const [mode, setMode] = useState<WorkspaceMode>('personal');
  const { data, problems } = check(values, mode, variant);
  const { errors, leave, check: touch } = useTouchedErrors(values, problems);
  const inputs = useRef<Partial<Record<SignUpField, TextInput | null>>>({});
  const focus = (name: SignUpField) => inputs.current[name]?.focus();
  const spots = useErrorSpots();

  const setValue = (name: SignUpField, value: string) =>
    setValues((last) => ({ ...last, [name]: value }));

  return {
    values,
    setValue,
    mode,
    setMode,
    errors,
    leave,
    problems,
    /** The values as the rules leave them, once nothing is wrong with any. */
    data,
    /** Shows what is wrong with these fields, goes to the first, and tells whether there is none. */
    passes(names: readonly SignUpField[]): boolean {
      const wrong = touch(names);
      if (!wrong) return true;
      focus(wrong);
      revealFirst({ [wrong]: true }, spots);
      return false;
    },
    /** Where the fields with their messages stand. */
    spots,
    /** What a text field of the form takes. */
    field: (name: SignUpField, next?: SignUpField) => ({
      ref(input: TextInput | null) {
        inputs.current[name] = input;
      },
      value: values[name],
      onChangeText: (value: string) => setValue(name, value),
      onBlur: () => leave(name),
      error: errors[name],
      ...(next && {
        returnKeyType: 'next' as const,
        submitBehavior: 'submit' as const,
        onSubmitEditing: () => focus(next),
      }),
    }),
  };
}
