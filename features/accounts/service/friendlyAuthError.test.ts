import { friendlyAuthError } from './friendlyAuthError';

const TRY_AGAIN = 'That did not go through. Try again in a moment.';
const EXPIRED = 'That code has expired or was already used. Ask for a new one.';

test.each([
  ['nothing', undefined, TRY_AGAIN],
  ['no text, whatever the status', { status: 500 }, TRY_AGAIN],
  ['an unknown text', { message: 'Teapot', status: 418 }, TRY_AGAIN],
  ['a server that fails', { message: 'Teapot', status: 503 }, /could not reach the server/],
  ['a refused caller', { message: 'Teapot', status: 401 }, /You have been signed out/],
  ['a bare text', 'TypeError: Failed to fetch', /^No connection/],
  ['wrong credentials', { message: 'Invalid Login Credentials', status: 400 }, /do not match/],
  ['an expired code', 'Token has expired or is invalid', EXPIRED],
  ['a wrong code', 'Invalid one-time token', /^That code is not right/],
  ['a used password', 'New password should be different from the old password.', /not used on/],
  ['a weak password', 'Password should be at least 8 characters', /8 characters/],
  [
    'a password without a symbol that the service knows',
    'Password should contain at least one character of each: abc, ABC, 012, !@#.',
    /8 characters/,
  ],
  [
    'a leaked password',
    'Password is known to be weak and easy to guess, please choose a different one.',
    /stolen/,
  ],
  ['an odd address', 'Email address "ana@" is invalid', /^That email address does not look/],
  ['an ended session', 'Auth session missing!', /You have been signed out/],
  [
    'an ended session whose token has run out',
    { message: 'Invalid Refresh Token: Not Found', code: 'refresh_token_not_found' },
    /You have been signed out/,
  ],
  [
    'a token that has run out',
    { message: 'invalid JWT: token is expired', status: 403, code: 'bad_jwt' },
    TRY_AGAIN,
  ],
  [
    'an address that another account has',
    { message: 'A user with this email address has already been registered', code: 'email_exists' },
    /^This address can’t be used/,
  ],
  ['too many e-mails', 'email rate limit exceeded', /in about an hour/],
])('words %s', (_case, failure, message) => {
  const expected = typeof message === 'string' ? message : expect.stringMatching(message);
  expect(friendlyAuthError(failure)).toEqual({ message: expected });
});

test('tells how long to wait for the next code, also when the limit is named', () => {
  const message =
    'For security purposes, you can only request this After 37 Seconds (email rate limit)';
  expect(friendlyAuthError({ message, status: 429 })).toEqual({
    message: expect.stringMatching(/^You asked for a code a moment ago/),
    retryAfterSeconds: 37,
  });
});
