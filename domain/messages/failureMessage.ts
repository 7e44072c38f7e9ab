import { ZodError } from 'zod';

/** Why something was refused, as the teacher reads it: of several broken rules the first. */
export function failureMessage(error: unknown, otherwise: string): string {
  const message = error instanceof ZodError ? error.issues[0]?.message : (error as Error)?.message;
  return message || otherwise;
}
