import { useState } from 'react';

export type FieldErrors<Name extends string> = Partial<Record<Name, string>>;

/** The errors of a form that is checked when it is sent. Each goes with the value it was found for. */
export function useFieldErrors<Name extends string>(values: Readonly<Record<Name, unknown>>) {
  const [found, setFound] = useState({ errors: {} as FieldErrors<Name>, values });
  const errors: FieldErrors<Name> = {};
  for (const name of Object.keys(found.errors) as Name[]) {
    if (Object.is(values[name], found.values[name])) errors[name] = found.errors[name];
  }
  return {
    errors,
    /** Shows what is wrong, and tells whether that is nothing. */
    show(wrong: FieldErrors<Name>): boolean {
      setFound({ errors: wrong, values });
      return Object.values(wrong).every((error) => !error);
    },
  };
}
