import { isAuthApiError } from '@supabase/supabase-js';
import { prepareLocalUserData } from '@/backend/accounts/accounts';
import { backendClient } from '@/backend/client';
import { flushPendingJoin, rememberPendingJoin } from '@/backend/join/pendingJoin';
import { uploadProfilePhoto } from '@/backend/session/profilePhoto';
import { useSessionStore } from '@/backend/session/sessionStore';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { composeFullName } from '@/domain/people/names';
import { usDateToIso } from '@/domain/schedule/calendarDates';
import { friendlyAuthError } from '../service/friendlyAuthError';
import { markOnboardingComplete, markOnboardingStarted } from '../service/onboardingFlags';
import type { NewAccount } from './handover';

export type TaskId = 'account' | 'workspace' | 'profile' | 'request' | 'done';
export type TaskState = 'pending' | 'running' | 'done' | 'failed';

type Run = {
  userId: string;
  /** The name and password to set. Null brings an account that has them to its end. */
  account: NewAccount | null;
  /** False once the screen is left: nothing is written from then on. */
  isWanted: () => boolean;
  mark: (task: TaskId, state: TaskState) => void;
  /** The school that the request to join went to. */
  onRequested: (schoolName: string) => void;
};

/** How the service refuses a password after an attempt that got as far as setting one. */
const HAS_PASSWORD: unknown[] = ['same_password', 'current_password_required'];

/** Ends a run whose screen is gone. */
class Unwanted extends Error {}

/** Gives what kept the account from being finished, or none. */
export async function createAccount(run: Run): Promise<string | null> {
  try {
    return await runTasks(run);
  } catch (failure) {
    if (failure instanceof Unwanted) return null;
    throw failure;
  }
}

async function runTasks({ userId, account, isWanted, mark, onRequested }: Run) {
  function call<Result>(write: () => PromiseLike<Result>): Promise<Result> {
    if (!isWanted()) throw new Unwanted();
    if (useSessionStore.getState().session?.user.id !== userId) {
      throw new Error('The session has ended.');
    }
    return withTimeout(write(), TIMEOUT.request, 'Network request failed');
  }
  /** Writes what the account can do without: when it fails, the earlier value stays. */
  async function attempt<Result>(write: () => PromiseLike<Result>): Promise<Result | null> {
    try {
      return await call(write);
    } catch (failure) {
      if (failure instanceof Unwanted) throw failure;
      return null;
    }
  }
  /** Name and password go in one piece, so that no account ends up with only one of them. */
  async function writeIdentity() {
    const data = account ? metadataOf(account, fullName) : {};
    const update = (password?: string) =>
      call(() => backendClient().auth.updateUser({ password, data }));
    let { error } = await update(account?.password);
    if (isAuthApiError(error) && HAS_PASSWORD.includes(error.code)) ({ error } = await update());
    if (error) throw error;
  }
  async function finish(task: TaskId, work: () => Promise<TaskState | undefined>) {
    mark(task, 'running');
    const state = (await work()) ?? 'done';
    if (!isWanted()) throw new Unwanted();
    mark(task, state);
  }

  const fullName = account ? composeFullName(account.firstName, account.lastName) : '';
  mark('account', 'running');
  try {
    // What is kept on the phone from here on belongs to this teacher.
    await call(() => prepareLocalUserData(userId));
    await attempt(markOnboardingStarted);
    await writeIdentity();
  } catch (failure) {
    if (failure instanceof Unwanted) throw failure;
    mark('account', 'failed');
    return friendlyAuthError(failure).message;
  }
  if (!isWanted()) throw new Unwanted();
  mark('account', 'done');

  await finish('workspace', async () => {
    if (!fullName) return;
    const profile = await attempt(() =>
      backendClient().from('profiles').select('personal_school_id').eq('id', userId).single(),
    );
    const schoolId = profile?.data?.personal_school_id;
    if (!schoolId) return;
    const name = `${fullName}'s Workspace`;
    await attempt(() => backendClient().from('schools').update({ name }).eq('id', schoolId));
  });

  await finish('profile', async () => {
    if (!account) return;
    const profile = (values: Record<string, string>) =>
      attempt(() => backendClient().from('profiles').update(values).eq('id', userId));
    await profile({ full_name: fullName });
    const { photo } = account;
    const path = photo && (await attempt(() => uploadProfilePhoto(userId, photo)));
    if (!path) return;
    await profile({ avatar_url: path });
    await attempt(() => backendClient().auth.updateUser({ data: { avatar_path: path } }));
  });

  const { joinCode } = account ?? {};
  if (account?.mode === 'school' && joinCode) {
    await finish('request', async () => {
      await attempt(() => rememberPendingJoin(joinCode));
      const outcome = (await attempt(flushPendingJoin)) ?? { status: 'kept' };
      if (outcome.status === 'kept') return 'pending';
      if (outcome.status !== 'waiting') return 'failed';
      onRequested(outcome.schoolName);
    });
  }

  mark('done', 'running');
  const { error } = await call(markOnboardingComplete).catch((failure: unknown) => {
    if (failure instanceof Unwanted) throw failure;
    return { error: friendlyAuthError(failure).message };
  });
  if (!isWanted()) throw new Unwanted();
  mark('done', error === null ? 'done' : 'failed');
  return error;
}

function metadataOf(account: NewAccount, fullName: string) {
  const { firstName, lastName, honorific, nickname = '', password } = account;
  const birthDate = usDateToIso(account.birthDate ?? '');
  return {
    ...(password && { has_password: true }),
    full_name: fullName,
    first_name: firstName,
    last_name: lastName,
    nickname,
    ...(honorific && { honorific }),
    ...(birthDate && { birth_date: birthDate }),
  };
}
