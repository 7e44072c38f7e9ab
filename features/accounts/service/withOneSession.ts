import { useSessionStore } from '@/backend/session/sessionStore';
import { accessTokenSessionId } from '@/domain/messages/accessTokenSessionId';
import { endSession } from './deviceSessions';

const ownSessionId = () => accessTokenSessionId(useSessionStore.getState().session?.access_token);

/**
 * Makes a call that may give this phone another session, and ends the one before: it would stand among
 * the teacher's devices like somebody else's.
 */
export async function withOneSession<Result>(call: () => Promise<Result>): Promise<Result> {
  const before = ownSessionId();
  const result = await call();
  if (before && before !== ownSessionId()) void endSession(before);
  return result;
}
