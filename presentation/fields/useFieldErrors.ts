import { useEffect, useState } from 'react';

export type FieldErrors<Name extends string> = Partial<Record<Name, string>>;

/** What is still wrong once these fields have changed. */
export const withoutErrors = <Name extends string>(
  errors: FieldErrors<Name>,
  changed: readonly Name[],
): FieldErrors<Name> => ({
  ...errors,
  ...Object.fromEntries(changed.map((name) => [name, undefined])),
});

/**
 * The errors of a form. A field hides an error once its value changes, until a new one arrives; the
 * same text again is no news to it. So every check first draws the form without errors.
 */
export function useFieldErrors<Name extends string>() {
  const [state, setState] = useState<{ errors: FieldErrors<Name>; onDrawn?: () => void }>({
    errors: {},
  });
  useEffect(() => state.onDrawn?.(), [state]);

  const show = (errors: FieldErrors<Name>) => setState({ errors });
  const clear = () => new Promise<void>((onDrawn) => setState({ errors: {}, onDrawn }));

  return {
    errors: state.errors,
    /** For a submit or the end of a step: shows what `validate` finds and tells if that is nothing. */
    async check(validate: () => FieldErrors<Name>): Promise<boolean> {
      await clear();
      const errors = validate();
      show(errors);
      return Object.values(errors).every((error) => !error);
    },
    /** For what only the server could tell. */
    show,
    /** For fields that don't hide their error themselves once their value changes. */
    settle: (changed: readonly Name[]) =>
      setState((last) => ({ ...last, errors: withoutErrors(last.errors, changed) })),
  };
}
