/*
 * Sends a teacher's request to join a school and reads back the requests made. Sending first looks
 * for an active membership and a pending request, and inserts only when both reads succeed and
 * find nothing. Errors that the database calls report come back as a message for the teacher,
 * while the technical reason goes to the console.
 */
import { backendClient } from '../client';
import { isOffline, useConnectivityStore } from '../connectivity/connectivityStore';
import { readSession } from '../session/readSession';

const CHECK_FAILED = 'Could not check your school access. Try again.';
export const SEND_FAILED = 'Could not send the request. Try again in a moment.';
export const READ_FAILED = 'Could not refresh your school requests.';

/** The database's code for a value that must be unique and is not. */
const DUPLICATE = '23505';

/**
 * Here pending means that a request stood already, submitted that this call added it.
 */
export type JoinRequestResult =
  | { status: 'signed-out' }
  | { status: 'already-member' }
  | { status: 'pending'; requestId: string }
  | { status: 'submitted'; requestId: string }
  | { status: 'error'; message: string };

/** Whether to try again. Without a connection, that only keeps the teacher waiting. */
const isWorthRetrying = () => !isOffline(useConnectivityStore.getState());

/** What ties the teacher to a school, where it has that status. */
const readTie = (table: string, status: string, schoolId: string, userId: string) =>
  backendClient()
    .from(table)
    .select('id')
    .eq('school_id', schoolId)
    .eq('profile_id', userId)
    .eq('status', status)
    .limit(1)
    .maybeSingle()
    .retry(isWorthRetrying());

/**
 * Read before the insert, and again when the insert meets a duplicate.
 */
const readPendingRequest = (schoolId: string, userId: string) =>
  readTie('join_requests', 'pending', schoolId, userId);

/** Asks the school's administrator to let the teacher in, unless that is settled or asked already. */
export async function submitJoinRequest(
  schoolId: string,
  message?: string,
): Promise<JoinRequestResult> {
  // Without a session it ends here, so the database is asked only for a known user.
  const reading = await readSession();
  if (reading.status === 'signed-out') return reading;
  if (reading.status === 'unreachable') return { status: 'error', message: CHECK_FAILED };
  return requestToJoin(reading.session.user.id, schoolId, message);
}

/** Asks in the name of the given teacher. The server refuses once somebody else has signed in. */
export async function requestToJoin(
  userId: string,
  schoolId: string,
  message?: string,
): Promise<JoinRequestResult> {
  const [membership, request] = await Promise.all([
    readTie('school_memberships', 'active', schoolId, userId),
    readPendingRequest(schoolId, userId),
  ]);
  // A failed read says nothing about whether a tie exists, so no request is sent on it.
  if (membership.error || request.error) {
    const reason = membership.error?.message ?? request.error?.message ?? '';
    console.warn('Join request preflight failed', reason);
    return { status: 'error', message: CHECK_FAILED };
  }
  // Membership goes first: a member with a request still pending is told that they are in.
  if (membership.data) return { status: 'already-member' };
  if (request.data) return { status: 'pending', requestId: String(request.data.id) };
  // A message of blanks is stored as null, like a missing one, since it trims to an empty text,
  // which is falsy.
  return insertRequest(schoolId, userId, message?.trim() || null);
}

async function insertRequest(
  schoolId: string,
  userId: string,
  message: string | null,
): Promise<JoinRequestResult> {
  const { data, error } = await backendClient()
    .from('join_requests')
    .insert({ school_id: schoolId, profile_id: userId, message })
    .select('id')
    .single();
  if (!error) return { status: 'submitted', requestId: String(data.id) };
  // The same request can arrive from elsewhere between the check and the insert. The unique rule
  // then refuses the second one, which counts as pending rather than as an error.
  if (error.code === DUPLICATE) {
    const pending = await readPendingRequest(schoolId, userId);
    // The id is empty when this second read fails or finds nothing.
    return { status: 'pending', requestId: String(pending.data?.id ?? '') };
  }
  console.warn('Join request insert failed', error.message);
  return { status: 'error', message: SEND_FAILED };
}

const STATUSES = ['pending', 'approved', 'rejected', 'cancelled'] as const;

export type JoinRequest = {
  id: string;
  schoolId: string;
  status: (typeof STATUSES)[number];
  message: string | null;
  requestedAt: string;
  resolvedAt: string | null;
};

const textOrNull = (value: unknown) => (typeof value === 'string' ? value : null);

/** The teacher's own requests, newest first: the server shows nobody else's. */
export async function readMyJoinRequests(): Promise<{
  requests: JoinRequest[];
  error: string | null;
}> {
  const { data, error } = await backendClient()
    .from('join_requests')
    .select('id,school_id,status,message,requested_at,resolved_at')
    .order('requested_at', { ascending: false })
    .limit(20)
    .retry(isWorthRetrying());
  // The empty list comes with an error, which tells it apart from a teacher without requests.
  if (error) {
    console.warn('Join request read failed', error.message);
    return { requests: [], error: READ_FAILED };
  }
  const requests = data.flatMap((row): JoinRequest[] => {
    const status = STATUSES.find((known) => known === row.status);
    // A row with a status not listed above is left out instead of failing the whole read.
    if (!status) return [];
    return [
      {
        id: String(row.id),
        schoolId: String(row.school_id),
        status,
        message: textOrNull(row.message),
        requestedAt: String(row.requested_at),
        resolvedAt: textOrNull(row.resolved_at),
      },
    ];
  });
  return { requests, error: null };
}
