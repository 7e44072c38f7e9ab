import { backendClient } from '@/backend/client';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { accessTokenSessionId } from '@/domain/messages/accessTokenSessionId';
import { describeDevice } from '@/domain/messages/describeDevice';

/** A phone or browser on which the account is signed in. */
export type DeviceSession = {
  id: string;
  /** The device's English description; none when the device can't be told. */
  device: string | null;
  /** This and the next are in epoch milliseconds. */
  createdAt: number;
  lastActiveAt: number;
  /** Whether it is this phone. */
  current: boolean;
};

export type DeviceSessions =
  | { status: 'ok'; sessions: DeviceSession[] }
  /** The backend can't list them yet. */
  | { status: 'unavailable' }
  | { status: 'error'; message: string };

export type SignOutResult = { ok: true } | { ok: false; message: string };

type SessionRow = {
  id: string;
  user_agent: string | null;
  created_at: string;
  last_active_at: string;
};

const UNKNOWN_PROCEDURE = 'PGRST202';

const LIST_FAILED = 'Your devices could not be loaded. Check your connection and try again.';
const END_FAILED = 'That device could not be signed out. Check your connection and try again.';
const END_OTHERS_FAILED =
  'Other devices could not be signed out. Check your connection and try again.';

const failed = (message: string): SignOutResult => ({ ok: false, message });

/** This phone first, then the others, the one in use last before those that rest longer. */
export const listMySessions = (): Promise<DeviceSessions> =>
  // The phone's own session may be unreadable too.
  withTimeout(readSessions(), TIMEOUT.request, LIST_FAILED).catch(() => ({
    status: 'error',
    message: LIST_FAILED,
  }));

async function readSessions(): Promise<DeviceSessions> {
  const client = backendClient();
  const [{ data, error }, own] = await Promise.all([
    client.rpc('my_sessions'),
    client.auth.getSession(),
  ]);
  if (error?.code === UNKNOWN_PROCEDURE) return { status: 'unavailable' };
  if (error) return { status: 'error', message: LIST_FAILED };
  const ownId = accessTokenSessionId(own.data.session?.access_token);
  const sessions = ((data ?? []) as SessionRow[]).map((row) => ({
    id: row.id,
    device: describeDevice(row.user_agent),
    createdAt: Date.parse(row.created_at),
    lastActiveAt: Date.parse(row.last_active_at),
    current: row.id === ownId,
  }));
  sessions.sort((a, b) => Number(b.current) - Number(a.current) || b.lastActiveAt - a.lastActiveAt);
  return { status: 'ok', sessions };
}

export const endSession = (sessionId: string): Promise<SignOutResult> =>
  withTimeout(endOne(sessionId), TIMEOUT.request, END_FAILED).catch(() => failed(END_FAILED));

async function endOne(sessionId: string): Promise<SignOutResult> {
  const { data, error } = await backendClient().rpc('end_my_session', { p_session_id: sessionId });
  if (error) return failed(END_FAILED);
  return data === true ? { ok: true } : failed('That device is already signed out.');
}

/** Signs out everywhere but on this phone. */
export const signOutOtherDevices = (): Promise<SignOutResult> =>
  withTimeout(endOthers(), TIMEOUT.request, END_OTHERS_FAILED).catch(() =>
    failed(END_OTHERS_FAILED),
  );

async function endOthers(): Promise<SignOutResult> {
  const { auth } = backendClient();
  const { error } = await auth.signOut({ scope: 'others' });
  // The client counts it as done when this phone's own login has ended, though the others go on.
  const isDone = !error && (await auth.getUser()).error === null;
  return isDone ? { ok: true } : failed(END_OTHERS_FAILED);
}
