import { createHash, randomUUID } from 'node:crypto';
import { z } from 'zod';
import { emailSchema } from '@/domain/people/email';
import type { Backend } from '../backend';
import { type Answer, json, Refusal } from '../http/answers';
import { type ApiRequest, readJson } from '../http/apiRequest';
import type { Handler } from '../http/routes';
import { addNotice } from '../messages/accountNotices';
import type { Identity, MailLink, User } from '../store/serverTables';
import { findUser } from './accounts';
import { requirePause, sendMail } from './mail';
import { openSession, sessionAnswer } from './sessions';

const LINK_LIFE_MS = 60 * 60 * 1000;
/** How long after the request for a link the app can exchange its code for a session. */
const CODE_LIFE_MS = 5 * 60 * 1000;
const LOCAL_ORIGIN = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/;

const challengeSchema = z.object({ code_challenge: z.string().nullish() });

/** Answers alike for every address, so that nobody learns who has an account. */
export const sendResetLink: Handler = (request, backend) => {
  const { email } = readJson(request, z.object({ email: emailSchema }));
  const { code_challenge = null } = readJson(request, challengeSchema);
  const user = findUser(backend, email);
  // Also a request that comes too soon decides what the code of the link on its way is exchanged with.
  for (const link of user ? linksOf(backend, user.id, 'recovery') : []) {
    backend.store.put('mail_links', { ...link, code_challenge });
  }
  requirePause(backend, email);
  if (user) sendLinks(request, backend, user, 'recovery', [email]);
  return json({});
};

/** One link to each address. A change of address takes them all. */
export function sendLinks(
  request: ApiRequest,
  backend: Backend,
  user: User,
  kind: MailLink['kind'],
  addresses: readonly string[],
): void {
  const { code_challenge = null } = readJson(request, challengeSchema);
  const redirect_to = request.query.get('redirect_to') ?? 'elom://auth-callback';
  const { origin } = request.headers;
  backend.store.write(() => {
    // An earlier link must not confirm the address that this one is sent to.
    for (const old of linksOf(backend, user.id, kind)) backend.store.delete('mail_links', old.id);
    for (const to of addresses) {
      const id = randomUUID();
      const link = `http://${request.headers.host}/auth/v1/verify?${new URLSearchParams({ token: id, redirect_to })}`;
      sendMail(backend, {
        to,
        kind,
        pin: null,
        link,
        browser_link: origin ? `${link}&app=${encodeURIComponent(origin)}` : null,
      });
      const sent_at = backend.clock.iso();
      backend.store.put('mail_links', { id, user_id: user.id, kind, code_challenge, sent_at });
    }
  });
}

const linksOf = ({ store }: Backend, userId: string, kind: MailLink['kind']) =>
  store.where('mail_links', (link) => link.user_id === userId && link.kind === kind);

const OTHER_LINK_TOO =
  'Confirmation link accepted. Please proceed to confirm link sent to the other email';

/** What a mailed link opens: it sends the browser on to the app, with a code or with the reason. */
export const openLink: Handler = ({ query }, backend) => {
  const { store } = backend;
  const link = store.find('mail_links', query.get('token') ?? '');
  const redirectTo = addressInApp(query);
  if (!link || !isUsable(backend, link)) {
    return redirectWithNews(redirectTo, {
      error: 'access_denied',
      error_code: 'otp_expired',
      error_description: 'Email link is invalid or has expired',
    });
  }
  store.delete('mail_links', link.id);
  if (link.kind === 'email_change' && linksOf(backend, link.user_id, link.kind).length > 0) {
    return redirectWithNews(redirectTo, { message: OTHER_LINK_TOO });
  }
  const code = randomUUID();
  store.write(() => {
    if (link.kind === 'email_change') confirmEmail(backend, link.user_id);
    const { user_id, kind, code_challenge, sent_at } = link;
    store.put('auth_codes', { id: code, user_id, kind, code_challenge, sent_at });
  });
  return redirect(`${redirectTo}?${new URLSearchParams({ code })}`);
};

function isUsable(backend: Backend, { kind, user_id, sent_at }: MailLink): boolean {
  if (backend.clock.now() > Date.parse(sent_at) + LINK_LIFE_MS) return false;
  const newEmail = kind === 'email_change' && backend.store.find('users', user_id)?.new_email;
  // Somebody else may have signed up with the new address meanwhile.
  return !newEmail || !findUser(backend, newEmail);
}

function addressInApp(query: URLSearchParams): string {
  const asked = query.get('redirect_to') ?? '';
  const address = asked.startsWith('elom://') ? asked : 'elom://auth-callback';
  const browserApp = query.get('app') ?? '';
  return LOCAL_ORIGIN.test(browserApp) ? address.replace('elom:/', browserApp) : address;
}

const redirect = (location: string): Answer => ({ status: 303, headers: { location } });

/** What isn't a code stands in the address twice. */
function redirectWithNews(to: string, values: Record<string, string>): Answer {
  const news = new URLSearchParams(values);
  return redirect(`${to}?${news}#${news}&sb=`);
}

function confirmEmail(backend: Backend, userId: string): void {
  const user = backend.store.find('users', userId);
  if (!user?.new_email) return;
  const { new_email: email, identities } = user;
  const now = backend.clock.iso();
  const stamps = { created_at: now, last_sign_in_at: now };
  // An account of Google's has a second identity from then on, though no password.
  const hasOwn = identities.some(({ provider }) => provider === 'email');
  const added: Identity[] = hasOwn
    ? []
    : [{ provider: 'email', ...stamps, identity_data: { email } }];
  backend.store.put('users', {
    ...user,
    email,
    new_email: null,
    identities: [...identities, ...added],
  });
  addNotice(backend, userId, 'email_changed', { email });
}

const codeSchema = z.object({ auth_code: z.string(), code_verifier: z.string() });

export function exchangeCode(request: ApiRequest, backend: Backend): Answer {
  const { auth_code, code_verifier } = readJson(request, codeSchema);
  const { store } = backend;
  const code = store.find('auth_codes', auth_code);
  const user = code && store.find('users', code.user_id);
  if (!user) throw new Refusal(404, 'flow_state_not_found', 'invalid flow state, no valid code');
  if (backend.clock.now() > Date.parse(code.sent_at) + CODE_LIFE_MS) {
    throw new Refusal(422, 'flow_state_expired', 'invalid flow state, flow state has expired');
  }
  const challenge = createHash('sha256').update(code_verifier).digest('base64url');
  if (challenge !== code.code_challenge) {
    throw new Refusal(400, 'bad_code_verifier', 'code challenge does not match the code verifier');
  }
  store.delete('auth_codes', auth_code);
  const userAgent = request.headers['user-agent'];
  const isByMail = code.kind === 'recovery';
  return json(sessionAnswer(backend, openSession(backend, user, { userAgent, isByMail }), user));
}
