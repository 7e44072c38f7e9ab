export type Answer = {
  status: number;
  headers?: Record<string, string>;
  body?: string | Uint8Array;
};

export function json(body: unknown, status = 200): Answer {
  return {
    status,
    headers: { 'content-type': 'application/json; charset=utf-8' },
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
    return json({ code: status, error_code: code, msg: message }, status);
  }
  if (path.startsWith('/storage/')) {
    return json({ statusCode: String(status), error: code, message }, status);
  }
  return json({ code, message, details: null, hint: null }, status);
}
