import { isObject, parseJson } from '@/domain/parseJson';

const bringsTokens = (address: string) => /\/auth\/v1\/(token|verify)/.test(address);

/**
 * The auth service tells by its own clock until when a token is good. On a phone that is an hour ahead
 * every call would renew the login first; on one that is behind, tokens would run out unnoticed. Left out,
 * the client counts from the moment at which the token comes.
 */
export function countFromArrival(call: typeof fetch): typeof fetch {
  return async (input, init) => {
    const answer = await call(input, init);
    if (!answer.ok || !bringsTokens(String(input))) return answer;
    const session = parseJson(await answer.clone().text());
    if (!isObject(session) || !session.expires_in) return answer;
    return new Response(JSON.stringify({ ...session, expires_at: undefined }), answer);
  };
}
