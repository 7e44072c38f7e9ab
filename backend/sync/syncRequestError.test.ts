import { makeFakeClock } from '@/platform/fakeClock';
import { syncRequestError } from './syncRequestError';

const now = Date.UTC(2026, 5, 1);
const answer = (status: number, body: unknown, headers?: Record<string, string>) => ({
  context: new Response(typeof body === 'string' ? body : JSON.stringify(body), {
    status,
    headers,
  }),
});
const errorOf = (callError: unknown) => syncRequestError(callError, makeFakeClock(now));

test.each([
  ['no answer', { context: new TypeError('failed to fetch') }, 'network', true, /^Could not reach/],
  [
    '401 with any code',
    answer(401, { error: { code: 'forbidden' } }),
    'unauthenticated',
    false,
    /^Sign in/,
  ],
  [
    '403 forbidden',
    answer(403, { error: { code: 'forbidden' } }),
    'forbidden',
    false,
    /access review/,
  ],
  [
    'a code in capitals',
    answer(409, { error: { code: 'Conflict' } }),
    'http_409',
    false,
    /already exists/,
  ],
  [
    'a code of 65 letters',
    answer(422, { error: { code: 'a'.repeat(65) } }),
    'http_422',
    false,
    /correction/,
  ],
  ['a page in place of JSON', answer(503, '<html>'), 'http_503', true, /^ELOM could not finish/],
  ['too many requests', answer(429, {}), 'http_429', true, /^ELOM could not finish/],
  ['retired', answer(410, { error: { code: 'retired' } }), 'retired', true, /^A record changed/],
])('%s', async (_case, callError, code, retryable, message) => {
  const error = await errorOf(callError);
  expect(error).toMatchObject({ code, retryable });
  expect(error.message).toMatch(message);
});

test.each([
  ['120', 120_000],
  ['3600', 900_000],
  ['', 0],
  ['-5', 0],
  ['Mon, 01 Jun 2026 00:01:00 GMT', 60_000],
  ['Sun, 31 May 2026 00:00:00 GMT', 0],
  ['soon', undefined],
])('a server that asks to wait %p', async (text, retryAfterMs) => {
  const error = await errorOf(answer(503, {}, { 'retry-after': text }));
  expect(error.retryAfterMs).toBe(retryAfterMs);
});
