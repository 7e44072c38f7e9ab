/** The login session that an access token (a JSON Web Token) belongs to, or none. */
export function accessTokenSessionId(token: string | null | undefined): string | null {
  const payload = token?.split('.')[1];
  if (!payload) return null;
  try {
    const base64 = payload.replaceAll('-', '+').replaceAll('_', '/');
    const claims = JSON.parse(atob(base64.padEnd(Math.ceil(base64.length / 4) * 4, '=')));
    const id: unknown = claims?.session_id;
    return typeof id === 'string' && id !== '' ? id : null;
  } catch {
    // Whoever asks can do without: no session is then the current one.
    return null;
  }
}
