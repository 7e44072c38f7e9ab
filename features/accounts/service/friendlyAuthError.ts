export type FriendlyAuthError = {
  /** What went wrong, in English. */
  message: string;
  /** How long to wait, when a code was asked for too soon. */
  retryAfterSeconds?: number;
};

export const TRY_AGAIN = 'That did not go through. Try again in a moment.';
const TOO_SOON = 'You asked for a code a moment ago. Wait for the timer, then try again.';
export const WRONG_CODE = 'That code is not right. Check it and try again.';
export const SIGNED_OUT = 'You have been signed out. Sign in again to continue.';

/** What the auth service's codes mean, where its texts can't be told from others. */
const MEANINGS_OF_CODES: Record<string, string> = {
  email_exists: 'This address can’t be used. Enter a different one.',
  identity_already_exists: 'That Google account can’t be linked. Choose another one.',
  // The token has run out for the server, not for the phone, whose clock is behind. A sync renews it.
  bad_jwt: TRY_AGAIN,
  refresh_token_not_found: SIGNED_OUT,
  refresh_token_already_used: SIGNED_OUT,
  session_expired: SIGNED_OUT,
};

const WAIT = /after (\d+) second/;

/** What the auth service's texts mean, in lower case. The first that fits counts. */
const MEANINGS: [RegExp, string][] = [
  [
    /network request failed|fetch failed|failed to fetch/,
    'No connection. Check your signal and try again.',
  ],
  [WAIT, TOO_SOON],
  [
    /email rate limit|over_email_send_rate_limit/,
    'Too many codes have been sent from this app. Try again in about an hour.',
  ],
  [
    /token has expired|otp_expired|invalid or has expired/,
    'That code has expired or was already used. Ask for a new one.',
  ],
  [/invalid login credentials/, 'That email and password do not match.'],
  [/token.*invalid|invalid.*token/s, WRONG_CODE],
  [/same_password|should be different/, 'Choose a password you have not used on ELOM before.'],
  [/easy to guess/, 'That password is on lists of stolen ones. Choose another one.'],
  [
    /password.*(should be|should contain|weak)|(should be|weak).*password/s,
    'That password does not meet the requirements. Use at least 8 characters with upper and lower case, a number, and a symbol.',
  ],
  [
    /email address.*invalid|invalid.*email address/s,
    'That email address does not look right. Check it and try again.',
  ],
  [/session|jwt/, SIGNED_OUT],
];

/** Words a failure of the auth service for the teacher, who could do nothing with its own text. */
export function friendlyAuthError(failure: unknown): FriendlyAuthError {
  const { message, status, code } = (failure ?? {}) as Record<string, unknown>;
  const original = typeof failure === 'string' ? failure : message;
  if (typeof original !== 'string' || original === '') return { message: TRY_AGAIN };

  const text = original.toLowerCase();
  const meaning =
    MEANINGS_OF_CODES[String(code)] ?? MEANINGS.find(([pattern]) => pattern.test(text))?.[1];
  if (meaning === TOO_SOON) {
    return { message: TOO_SOON, retryAfterSeconds: Number(WAIT.exec(text)?.[1]) };
  }
  return { message: meaning ?? meaningOfStatus(status) };
}

function meaningOfStatus(status: unknown): string {
  if (status === 401) return SIGNED_OUT;
  if (typeof status === 'number' && status >= 500) {
    return 'ELOM could not reach the server. Try again in a moment.';
  }
  return TRY_AGAIN;
}
