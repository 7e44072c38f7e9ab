import { backendClient } from '../client';
import { renewLogin } from '../session/renewLogin';
import { SyncError } from '../syncErrors';
import { networkError, SIGN_IN_AGAIN_MESSAGE, syncRequestError } from './syncRequestError';
import type { SyncRun } from './syncRun';

type Call = { name: string; body: Record<string, unknown> };

async function call(run: SyncRun, token: string, { name, body }: Call): Promise<unknown> {
  const { data, error } = await backendClient().functions.invoke(name, {
    body,
    signal: run.signal,
    headers: { Authorization: `Bearer ${token}` },
  });
  // Whatever the answer says, the line still moves.
  run.extendPhase();
  if (error) throw await syncRequestError(error, run.clock);
  return data;
}

/** A token that the server takes, in place of one that it found expired. */
async function renewedToken(run: SyncRun): Promise<string> {
  const renewal = await renewLogin();
  if (renewal === 'refused') {
    throw new SyncError(SIGN_IN_AGAIN_MESSAGE, { code: 'unauthenticated' });
  }
  const token = await run.requireOwner();
  if (renewal === 'unanswered') throw networkError();
  return token;
}

/** Calls one of the server's sync functions, always in the name of the account that the run serves. */
export async function callSyncFunction(
  run: SyncRun,
  name: string,
  body: Record<string, unknown>,
): Promise<unknown> {
  const token = await run.requireOwner();
  try {
    return await call(run, token, { name, body });
  } catch (error) {
    if (!(error instanceof SyncError) || error.code !== 'unauthenticated') throw error;
    return call(run, await renewedToken(run), { name, body });
  }
}
