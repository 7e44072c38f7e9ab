import type { ZodError } from 'zod';
import type { FieldErrors } from './useFieldErrors';

/** What a check found wrong with a form. Of several messages a field shows its first or its last. */
export function errorsByField<Form>(
  error: ZodError<Form> | undefined,
  shown: 'first' | 'last' = 'first',
): FieldErrors<keyof Form & string> {
  const errors: FieldErrors<keyof Form & string> = {};
  for (const { path, message } of error?.issues ?? []) {
    const field = path[0] as keyof Form & string;
    if (shown === 'last' || !errors[field]) errors[field] = message;
  }
  return errors;
}
