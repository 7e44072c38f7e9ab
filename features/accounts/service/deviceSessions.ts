import { backendClient } from '@/backend/client';
import { accessTokenSessionId } from '@/domain/messages/accessTokenSessionId';
import { describeDevice } from '@/domain/messages/describeDevice';

/** A phone or browser on which the account is signed in. */
export type DeviceSession = {
  id: string;
  /** In English, or none when the device can't be told. */
  device: string | null;
  /** Both in epoch milliseconds. */
  createdAt: number;
  lastActiveAt: number;
  /** This phone. */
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

/** This phone first, then the others, the one in use last before those that rest longer. */
export async function listMySessions(): Promise<DeviceSessions> {
  const client = backendClient();
  const [{ data, error }, own] = await Promise.all([
    client.rpc('my_sessions'),
    client.auth.getSession(),
  ]);
  if (error?.code === UNKNOWN_PROCEDURE) return { status: 'unavailable' };
  if (error) {
    const message = 'Your devices could not be loaded. Check your connection and try again.';
    return { status: 'error', message };
  }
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

export async function endSession(sessionId: string): Promise<SignOutResult> {
  const { data, error } = await backendClient().rpc('end_my_session', { p_session_id: sessionId });
  if (error) {
    const message = 'That device could not be signed out. Check your connection and try again.';
    return { ok: false, message };
  }
  return data === true
    ? { ok: true }
    : { ok: false, message: 'That device is already signed out.' };
}

/** This phone stays signed in. */
export async function signOutOtherDevices(): Promise<SignOutResult> {
  const { error } = await backendClient().auth.signOut({ scope: 'others' });
  if (!error) return { ok: true };
  const message = 'Other devices could not be signed out. Check your connection and try again.';
  return { ok: false, message };
}
