export const PULL_FUNCTION = 'sync-pull';

/** The answer of a download as it arrived. */
export type UnreadSnapshot = { unread: Response };

const isPull = (input: RequestInfo | URL) =>
  String(input instanceof Request ? input.url : input).includes(`/functions/v1/${PULL_FUNCTION}`);

/**
 * The backend's client parses JSON answers by itself, which would freeze the phone for seconds with
 * a year of records. Event streams it hands over unread, so a snapshot travels as one.
 */
export const fetchWithUnreadSnapshot: typeof fetch = async (input, init) => {
  const answer = await fetch(input, init);
  if (!answer.ok || !isPull(input)) return answer;
  const headers = new Headers({ 'Content-Type': 'text/event-stream' });
  return { ok: true, status: answer.status, headers, unread: answer } as unknown as Response;
};
