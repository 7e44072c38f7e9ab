import { useState } from 'react';
import type { FieldErrors } from './useFieldErrors';

type Raised = { error: string | undefined; value: unknown };

/**
 * The errors of a form that checks each field when the teacher first leaves it, and from then on with
 * every change. `problems` is all that is wrong with the values as they stand.
 */
export function useTouchedErrors<Name extends string>(
  values: Readonly<Record<Name, unknown>>,
  problems: FieldErrors<Name>,
) {
  const [raised, setRaised] = useState<Partial<Record<Name, Raised>>>({});
  const raise = (names: readonly Name[]) =>
    setRaised((last) => {
      const now = names.map((name) => [name, { error: problems[name], value: values[name] }]);
      return { ...last, ...Object.fromEntries(now) };
    });

  const touched = Object.entries(raised) as [Name, Raised][];
  const news = touched.filter(([name, { error }]) => error !== problems[name]);
  if (news.length > 0) raise(news.map(([name]) => name));

  const current = touched.filter(([name, { value }]) => Object.is(value, values[name]));
  return {
    errors: Object.fromEntries(
      current.map(([name, { error }]) => [name, error]),
    ) as FieldErrors<Name>,
    /** Checks a field that loses the focus. */
    leave: (name: Name) => raise([name]),
    /**
     * Checks fields at a submit or the end of a step: shows what is wrong, and gives the first one.
     */
    check(names: readonly Name[]): Name | undefined {
      raise(names);
      return names.find((name) => problems[name]);
    },
  };
}
