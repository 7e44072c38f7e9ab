import type { z } from 'zod';

/** What a schema finds wrong with a value, as "field.path: message" lines in the order reported. */
export function problemsOf(schema: z.ZodType, value: unknown): string[] {
  const result = schema.safeParse(value);
  return result.success ? [] : issueLines(result.error);
}

function issueLines(error: z.ZodError): string[] {
  return error.issues.map(({ path, message }) => `${path.join('.')}: ${message}`);
}
