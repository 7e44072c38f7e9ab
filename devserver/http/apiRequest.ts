import type { IncomingHttpHeaders } from 'node:http';
import type { z } from 'zod';
import { Refusal } from './answers';

export type ApiRequest = {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
  /** The parts of the path that the route names. */
  params: Record<string, string>;
};

/** The JSON body, in the form that the schema asks for. */
export function readJson<Schema extends z.ZodType>(
  { body }: ApiRequest,
  schema: Schema,
  refusal = new Refusal(400, 'bad_request', 'The request body is not valid.'),
): z.output<Schema> {
  const parsed = schema.safeParse(parseJson(body.toString('utf8')));
  if (!parsed.success) throw refusal;
  return parsed.data;
}

function parseJson(text: string): unknown {
  try {
    return text === '' ? {} : JSON.parse(text);
  } catch {
    return undefined;
  }
}
