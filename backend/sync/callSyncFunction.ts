import { backendClient } from '../client';
import { syncRequestError } from './syncRequestError';
import type { SyncRun } from './syncRun';

/** Calls one of the server's sync functions, always in the name of the account that the run serves. */
export async function callSyncFunction(
  run: SyncRun,
  name: string,
  body: Record<string, unknown>,
): Promise<unknown> {
  const token = await run.requireOwner();
  const { data, error } = await backendClient().functions.invoke(name, {
    body,
    signal: run.signal,
    headers: { Authorization: `Bearer ${token}` },
  });
  if (error) throw await syncRequestError(error, run.clock);
  return data;
}
