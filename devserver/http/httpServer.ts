import { once } from 'node:events';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { setTimeout as wait } from 'node:timers/promises';
import { constants, createGzip } from 'node:zlib';
import type { Backend } from '../backend';
import { type Answer, JSON_TYPE, NOTHING, plannedAnswer, Refusal, refusalAnswer } from './answers';
import type { ApiRequest } from './apiRequest';
import { compileRoutes, findRoute, type Routes } from './routes';

const CORS_HEADERS = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET,POST,PUT,PATCH,DELETE,OPTIONS',
  'access-control-allow-headers':
    'authorization, apikey, content-type, x-client-info, x-supabase-api-version, accept-profile, ' +
    'content-profile, prefer, x-upsert, cache-control, x-retry-count',
  'access-control-expose-headers': 'retry-after, x-supabase-api-version',
  'access-control-max-age': '600',
};

const WORTH_ZIPPING = 100_000;
const ZIP_CHUNK = 256 * 1024;

/** Listens on this machine alone. */
export async function listen(backend: Backend, routes: Routes, port: number): Promise<Server> {
  const compiled = compileRoutes(routes);
  const server = createServer((incoming, outgoing) => {
    handle(incoming, outgoing).catch((error) => {
      // A phone that went away in the middle of a call is no fault of ours.
      if (!incoming.socket.destroyed) console.error(error);
      incoming.socket.destroy();
    });
  });

  async function handle(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
    const request = await readRequest(incoming);
    const answer = request.path.startsWith('/dev/')
      ? await answerTo(request)
      : await interveneOrAnswer(request);
    if (answer) await send(answer, request, outgoing);
    else incoming.socket.destroy();
  }

  /** Answers a request, or gives null to drop its connection. */
  async function interveneOrAnswer(request: ApiRequest): Promise<Answer | null> {
    if (!backend.switches.online) return null;
    if (request.method === 'OPTIONS') return NOTHING;
    backend.requests.add(request);
    const plan = backend.plannedAnswers.take(requestLine(request));
    if (plan?.delayMs) await wait(plan.delayMs);
    if (plan?.drop) return null;
    return (plan && plannedAnswer(request.path, plan)) ?? answerTo(request);
  }

  async function answerTo(request: ApiRequest): Promise<Answer> {
    try {
      const route = findRoute(compiled, request.method, request.path);
      if (!route) throw new Refusal(404, 'not_found', 'There is nothing at this address.');
      return await route.handler({ ...request, params: route.params }, backend);
    } catch (error) {
      if (error instanceof Refusal) return refusalAnswer(request.path, error);
      console.error(error);
      return refusalAnswer(request.path, new Refusal(500, 'internal_error', String(error)));
    }
  }

  // A client in Node that works on a large answer hears too late that its connection was closed.
  server.keepAliveTimeout = 120_000;
  server.listen(port, '127.0.0.1');
  await once(server, 'listening');
  return server;
}

export function addressOf(server: Server): string {
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

async function readRequest(incoming: IncomingMessage): Promise<ApiRequest> {
  const pieces: Buffer[] = [];
  for await (const piece of incoming) pieces.push(piece as Buffer);
  const { pathname, searchParams } = new URL(incoming.url ?? '/', 'http://127.0.0.1');
  return {
    method: incoming.method ?? 'GET',
    path: pathname,
    query: searchParams,
    headers: incoming.headers,
    body: Buffer.concat(pieces),
    params: {},
  };
}

function requestLine({ method, path, query }: ApiRequest): string {
  return query.size > 0 ? `${method} ${path}?${query}` : `${method} ${path}`;
}

async function send(
  answer: Answer,
  { path, headers: asked }: ApiRequest,
  outgoing: ServerResponse,
) {
  const headers: Record<string, string> = {
    ...(!path.startsWith('/dev/') && CORS_HEADERS),
    ...answer.headers,
  };
  const parts = [answer.body ?? []]
    .flat()
    .map((part) => (typeof part === 'string' ? Buffer.from(part) : part));
  const length = parts.reduce((sum, part) => sum + part.length, 0);
  const isText = headers['content-type'] === JSON_TYPE;
  const takesGzip = String(asked['accept-encoding'] ?? '').includes('gzip');
  if (isText && takesGzip && length > WORTH_ZIPPING) {
    outgoing.writeHead(answer.status, { ...headers, 'content-encoding': 'gzip' });
    const zip = createGzip({ level: constants.Z_BEST_SPEED, chunkSize: ZIP_CHUNK });
    await pipeline(Readable.from(parts), zip, outgoing);
    return;
  }
  if (length > 0) headers['content-length'] = String(length);
  outgoing.writeHead(answer.status, headers).end(Buffer.concat(parts));
}
