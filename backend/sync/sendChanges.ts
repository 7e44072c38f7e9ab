import { isObject } from '@/domain/parseJson';
import type { ChangeSet } from '@/domain/sync/changeSet';
import { syncChangesToServer } from '@/domain/sync/rowForms';
import {
  carriesAvatarWork,
  gradingChangesForServer,
  withoutStudentAvatars,
} from '@/domain/sync/serverCapabilities';
import { SyncError } from '../syncErrors';
import { callSyncFunction } from './callSyncFunction';
import { AVATAR_UPDATE_MESSAGE } from './syncRequestError';
import type { SyncRun } from './syncRun';

const PUSH_FUNCTION = 'sync-push';

/** Sends stored changes; returns when the server has applied all of them. */
export async function sendChanges(
  run: SyncRun,
  changes: ChangeSet,
  lastPulledAt: number,
): Promise<void> {
  const withAvatars = run.studentAvatars && carriesAvatarWork(changes.students);
  const protocolVersion = withAvatars ? 3 : 2;
  const shaped = gradingChangesForServer(syncChangesToServer(changes), run.termGrading);

  const answer = await callSyncFunction(run, PUSH_FUNCTION, {
    changes: withAvatars ? shaped : withoutStudentAvatars(shaped),
    lastPulledAt,
    protocolVersion,
  }).catch((error: unknown) => {
    if (withAvatars && error instanceof SyncError && error.code === 'bad_request') {
      throw new SyncError(AVATAR_UPDATE_MESSAGE, { code: 'sync_update_required' });
    }
    throw error;
  });

  const isConfirmed =
    isObject(answer) &&
    answer.protocolVersion === protocolVersion &&
    Boolean(answer.applied) &&
    !answer.error;
  if (!isConfirmed) {
    throw new SyncError('The server could not confirm these changes. They remain pending.', {
      code: 'invalid_acknowledgment',
    });
  }
}
