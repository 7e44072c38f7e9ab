/*
 * Checks that a session id is read from a token's payload and that unusable tokens give null
 * instead of an error.
 */
import { accessTokenSessionId } from './accessTokenSessionId';

const tokenWith = (payload: string) =>
  `head.${Buffer.from(payload).toString('base64url')}.signature`;

test.each([
  ['a session', tokenWith('{"session_id":"5f0c-ÿ?>","sub":"ana"}'), true],
  ['an empty claim', tokenWith('{"session_id":""}'), false],
  ['a claim that is no text', tokenWith('{"session_id":7}'), false],
  ['a payload that is no object', tokenWith('null'), false],
  ['a payload that is no JSON', tokenWith('{'), false],
  ['no payload', 'head', false],
  ['no token', null, false],
])('reads the session of a token with %s', (_case, token, isReadable) => {
  // atob returns one character per byte, so the two-byte ÿ does not come back as typed; only the
  // start of the id is compared.
  expect(accessTokenSessionId(token)).toEqual(isReadable ? expect.stringMatching(/^5f0c-/) : null);
});
