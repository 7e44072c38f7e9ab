import { useEffect, useState } from 'react';
import type { FieldErrors } from './useFieldErrors';

type Check<Name> = { fields: readonly Name[]; onDrawn: () => void };

type Touched<Name> = {
  fields: readonly Name[];
  /** Their fields are drawn without errors for a moment: the same text again is old news to a field. */
  checks: readonly Check<Name>[];
};

/**
 * The errors of a form that checks each field when the teacher first leaves it, and from then on with
 * every change. `problems` is all that is wrong with the values as they stand.
 */
export function useTouchedErrors<Name extends string>(problems: FieldErrors<Name>) {
  const [touched, setTouched] = useState<Touched<Name>>({ fields: [], checks: [] });
  useEffect(() => {
    for (const { onDrawn } of touched.checks) onDrawn();
  }, [touched]);

  async function touch(fields: readonly Name[]) {
    const check: Check<Name> = { fields, onDrawn: () => undefined };
    await new Promise<void>((goOn) => {
      check.onDrawn = goOn;
      setTouched((last) => ({ ...last, checks: [...last.checks, check] }));
    });
    // Only its own: another one may have begun that is not drawn yet.
    setTouched((last) => ({
      fields: [...new Set([...last.fields, ...fields])],
      checks: last.checks.filter((other) => other !== check),
    }));
  }

  const errors: FieldErrors<Name> = {};
  for (const name of touched.fields) {
    if (!touched.checks.some(({ fields }) => fields.includes(name))) errors[name] = problems[name];
  }
  return {
    errors,
    /** For a field that loses the focus. */
    leave: (name: Name) => void touch([name]),
    /** For a submit or the end of a step: shows what is wrong, and gives the first such field. */
    async check(fields: readonly Name[]): Promise<Name | undefined> {
      await touch(fields);
      return fields.find((name) => problems[name]);
    },
  };
}
