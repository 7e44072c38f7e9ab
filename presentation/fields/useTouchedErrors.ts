import { useEffect, useState } from 'react';
import type { FieldErrors } from './useFieldErrors';

type Touched<Name> = {
  fields: readonly Name[];
  /** Drawn without their errors for a moment: a field takes the same text again for old news. */
  hidden: readonly Name[];
  onDrawn: readonly (() => void)[];
};

/**
 * The errors of a form that checks each field when the teacher first leaves it, and from then on with
 * every change. `problems` is all that is wrong with the values as they stand.
 */
export function useTouchedErrors<Name extends string>(problems: FieldErrors<Name>) {
  const [touched, setTouched] = useState<Touched<Name>>({ fields: [], hidden: [], onDrawn: [] });
  useEffect(() => {
    for (const goOn of touched.onDrawn) goOn();
  }, [touched]);

  async function touch(fields: readonly Name[]) {
    await new Promise<void>((goOn) =>
      setTouched((last) => ({
        fields: last.fields,
        hidden: [...last.hidden, ...fields],
        onDrawn: [...last.onDrawn, goOn],
      })),
    );
    setTouched((last) => ({
      fields: [...new Set([...last.fields, ...fields])],
      hidden: last.hidden.filter((name) => !fields.includes(name)),
      onDrawn: [],
    }));
  }

  const errors: FieldErrors<Name> = {};
  for (const name of touched.fields) {
    if (!touched.hidden.includes(name)) errors[name] = problems[name];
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
