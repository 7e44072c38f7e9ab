import { joinCodeSchema } from '@/domain/school/joinCode';
import { secureStore } from '@/platform/secureStore';
import { backendClient } from '../client';
import { useSessionStore } from '../session/sessionStore';
import { requestToJoin } from './joinRequests';
import { lookUpSchoolByCode } from './schoolLookup';
import { rememberSchoolName } from './schoolNames';

const CODE_KEY = 'elom.pending_join_code';
/** The user who entered the code. Earlier versions kept none. */
const OWNER_KEY = 'elom.pending_join_owner';

/** Keeps the code of a school until the request to join it can be sent. */
export async function rememberPendingJoin(code: string): Promise<void> {
  const parsed = joinCodeSchema.safeParse(code);
  if (!parsed.success) return;
  const ownerId = useSessionStore.getState().session?.user.id;
  try {
    // An earlier code must not outlast a failure here: it would be sent for the new owner.
    await secureStore.delete(CODE_KEY);
    if (ownerId) await secureStore.set(OWNER_KEY, ownerId);
    else await secureStore.delete(OWNER_KEY);
    await secureStore.set(CODE_KEY, parsed.data);
  } catch {
    // The teacher can enter the code again on the join screen.
  }
}

/** Forgets a kept code, unless it is the one that the given user entered. */
export async function clearPendingJoin(exceptOfUserId?: string): Promise<void> {
  try {
    if (exceptOfUserId && (await secureStore.get(OWNER_KEY)) === exceptOfUserId) return;
    await secureStore.delete(CODE_KEY);
    await secureStore.delete(OWNER_KEY);
  } catch {
    // A code that stays is only ever sent for the user who entered it.
  }
}

async function readPendingJoin() {
  try {
    return { code: await secureStore.get(CODE_KEY), ownerId: await secureStore.get(OWNER_KEY) };
  } catch {
    return { code: null, ownerId: null };
  }
}

/**
 * "waiting": the request stands with the school, sent now or before. "kept": it is tried again when the
 * account is next opened. "none": nothing was kept for this teacher.
 */
type PendingJoinOutcome =
  | { status: 'waiting'; schoolName: string }
  | { status: 'kept' }
  | { status: 'no-school' }
  | { status: 'none' };

async function settle(code: string, userId: string): Promise<PendingJoinOutcome> {
  const school = await lookUpSchoolByCode(code);
  if (school.status === 'error') return { status: 'kept' };
  if (school.status === 'not-found') return { status: 'no-school' };
  const { schoolId, schoolName } = school;
  // Without its name the school is listed by the one that its records bring.
  await rememberSchoolName(schoolId, schoolName).catch(() => undefined);
  const { status } = await requestToJoin(userId, schoolId);
  return status === 'error' ? { status: 'kept' } : { status: 'waiting', schoolName };
}

/** Sends the request for a kept code, which stays until the server has settled it. */
export async function flushPendingJoin(): Promise<PendingJoinOutcome> {
  const { code, ownerId } = await readPendingJoin();
  if (!code) return { status: 'none' };
  const { data } = await backendClient().auth.getUser();
  if (!data.user) return { status: 'kept' };
  if (ownerId && ownerId !== data.user.id) return { status: 'none' };
  const outcome = await settle(code, data.user.id);
  if (outcome.status !== 'kept') await clearPendingJoin();
  return outcome;
}
