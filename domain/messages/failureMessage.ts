import { ZodError } from 'zod';

/**
 * Why something was refused, as the teacher reads it: of several broken rules the first. When the
 * phone's storage fails, as it does when it's full, its own words would tell a teacher nothing.
 */
export function failureMessage(error: unknown, otherwise: string): string {
  if ((error as Error)?.name === 'StorageError') return otherwise;
  const message = error instanceof ZodError ? error.issues[0]?.message : (error as Error)?.message;
  return message || otherwise;
}
