import type { PlannedAnswer } from '../control/plannedAnswers';

export type Answer = {
  status: number;
  headers?: Record<string, string>;
  /** Large answers come in parts, which are sent one after another. */
  body?: string | Buffer | Buffer[];
};

export const JSON_TYPE = 'application/json; charset=utf-8';

export function json(body: unknown, status = 200): Answer {
  return {
    status,
    headers: { 'content-type': JSON_TYPE },
    body: JSON.stringify(body),
  };
}

export const NOTHING: Answer = { status: 204 };

/** An expected refusal; each part of the interface words it in its own form. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = code,
  ) {
    super(message);
  }
}

export function refusalAnswer(path: string, { status, code, message }: Refusal): Answer {
  if (path.startsWith('/functions/')) return json({ error: { code, message } }, status);
  if (path.startsWith('/auth/')) {
    const answer = json({ code, message }, status);
    // Without it the client looks for another form.
    return { ...answer, headers: { ...answer.headers, 'x-supabase-api-version': '2024-01-01' } };
  }
  if (path.startsWith('/storage/')) {
    return json({ statusCode: String(status), error: code, message }, status);
  }
  return json({ code, message, details: null, hint: null }, status);
}

/** The answer that a test asked for, or null when it only wanted to delay the usual one. */
export function plannedAnswer(path: string, plan: PlannedAnswer): Answer | null {
  const { status = 200, code = '', message, body, retryAfter } = plan;
  if (plan.status === undefined && body === undefined) return null;
  const answer =
    body === undefined
      ? refusalAnswer(path, new Refusal(status, code, message))
      : json(body, status);
  if (retryAfter !== undefined)
    answer.headers = { ...answer.headers, 'retry-after': `${retryAfter}` };
  return answer;
}
