import { createRef, type RefObject, useState } from 'react';
import type { TextInput } from 'react-native';
import type { FieldErrors } from './useFieldErrors';

export type TextInputs<Name extends string> = Record<Name, RefObject<TextInput | null>>;

/** The text fields of a form, in the order in which the keyboard's return key leads through them. */
export function useTextInputs<Name extends string>(names: readonly Name[]): TextInputs<Name> {
  const [inputs] = useState(() => names.map((name) => [name, createRef<TextInput>()] as const));
  return Object.fromEntries(inputs) as TextInputs<Name>;
}

type TextForm<Name extends string> = {
  form: Readonly<Record<Name, string>>;
  errors: FieldErrors<Name>;
  inputs: TextInputs<Name>;
  change: (typed: Partial<Record<Name, string>>) => void;
};

/** What one text field of a form takes. */
export function textField<Name extends string>(
  name: Name,
  { form, errors, inputs, change }: TextForm<Name>,
) {
  const names = Object.keys(inputs) as Name[];
  const next = names[names.indexOf(name) + 1];
  return {
    ref: inputs[name],
    next: next && inputs[next],
    value: form[name],
    onChangeText: (value: string) => change({ [name]: value } as Partial<Record<Name, string>>),
    error: errors[name],
  };
}
