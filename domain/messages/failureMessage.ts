import { ZodError } from 'zod';

/** Another phone may have removed the record while its form was open. */
const GONE = 'This record is no longer on this device.';

/**
 * Why something was refused, as the teacher reads it: of several broken rules the first. When the
 * phone's storage fails, as it does when it's full, its own words would tell a teacher nothing.
 */
export function failureMessage(error: unknown, otherwise: string): string {
  if ((error as Error)?.name === 'StorageError') return otherwise;
  if ((error as Error)?.name === 'RecordNotFoundError') return GONE;
  const message = error instanceof ZodError ? error.issues[0]?.message : (error as Error)?.message;
  return message || otherwise;
}
