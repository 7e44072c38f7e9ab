import { ZodError } from 'zod';

/** Why a save was refused: of several broken rules the first. */
export function failureMessage(error: unknown, otherwise = 'Could not save the class.'): string {
  const message = error instanceof ZodError ? error.issues[0]?.message : (error as Error)?.message;
  return message || otherwise;
}
