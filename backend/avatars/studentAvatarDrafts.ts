import {
  type StudentAvatarConfig,
  type StudentAvatarDraft,
  studentAvatarDraftsSchema,
  studentAvatarSchema,
} from '@/domain/people/studentAvatar';
import { makeOrderedWork } from '@/platform/orderedWork';
import { randomUuid } from '@/platform/uuid';
import { currentTeacherId, requireStudentManagement } from '@/records/access/accessRules';
import { database, type LocalBlock, type LocalRecords } from '@/records/database';

const DRAFTS_KEY = 'elom_student_avatar_drafts_v1';

/** Whether the server of the last snapshot takes looks. */
export const AVATAR_SUPPORT_KEY = 'elom_student_avatar_support_v1';

const ACCOUNT_CHANGED = 'The active account changed. Please try again.';
const ACCOUNT_CHANGED_IN_SYNC = 'The active account changed during sync.';

const listeners = new Set<() => void>();
/** Reading, saving and flushing take turns, in the order in which they were asked for. */
const inTurn = makeOrderedWork();

const readDrafts = async (source: LocalRecords): Promise<StudentAvatarDraft[]> =>
  studentAvatarDraftsSchema.parse((await source.keyValues.get(DRAFTS_KEY)) ?? []);

const storeDrafts = (block: LocalBlock, drafts: readonly StudentAvatarDraft[]) =>
  block.keyValues.set(DRAFTS_KEY, studentAvatarDraftsSchema.parse(drafts));

export function subscribeStudentAvatarDrafts(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function notifyListeners() {
  for (const listener of listeners) {
    try {
      listener();
    } catch (error) {
      // One broken listener must not keep the others from hearing of a change that is stored.
      console.warn('A listener of the avatar changes failed', error);
    }
  }
}

/** The changes of look that wait: those of one account, or all. */
export async function readStudentAvatarDrafts(profileId?: string): Promise<StudentAvatarDraft[]> {
  const drafts = await inTurn(() => readDrafts(database));
  return profileId ? drafts.filter((draft) => draft.profileId === profileId) : drafts;
}

function requireTeacher(profileId: string, message: string) {
  if (currentTeacherId() !== profileId) throw new Error(message);
}

/** Notes a new look, or the way back to initials; the learner's record takes it at the next sync. */
export async function saveStudentAppearance(
  studentId: string,
  config: StudentAvatarConfig | null,
  profileId: string,
): Promise<void> {
  const checked = config && studentAvatarSchema.parse(config);
  await inTurn(() =>
    database.write(async (block) => {
      requireTeacher(profileId, ACCOUNT_CHANGED);
      const student = await requireStudentManagement(studentId, block);
      const drafts = await readDrafts(block);
      requireTeacher(profileId, ACCOUNT_CHANGED);
      const others = drafts.filter(
        (draft) => draft.studentId !== studentId || draft.profileId !== profileId,
      );
      const { schoolId } = student;
      await storeDrafts(block, [
        ...others,
        { profileId, studentId, schoolId, operationId: randomUuid(), config: checked },
      ]);
    }),
  );
  notifyListeners();
}

/** Writes one look into its learner's record, from where it is sent like any other change. */
async function applyDraft({ studentId, schoolId, config }: StudentAvatarDraft, profileId: string) {
  await database.write(async (block) => {
    const student = await requireStudentManagement(studentId, block);
    if (student.schoolId !== schoolId) throw new Error('The student workspace changed.');
    requireTeacher(profileId, ACCOUNT_CHANGED_IN_SYNC);
    const avatarConfig = config && JSON.stringify(config);
    await block.collection('students').update(studentId, { avatarConfig });
  });
}

/** Writes the account's looks into the learners' records. What can't be written yet stays noted. */
export async function flushStudentAvatarDrafts(profileId: string): Promise<void> {
  const anyApplied = await inTurn(async () => {
    const drafts = await readDrafts(database);
    const applied = new Set<string>();
    for (const draft of drafts) {
      if (draft.profileId !== profileId) continue;
      requireTeacher(profileId, ACCOUNT_CHANGED_IN_SYNC);
      try {
        await applyDraft(draft, profileId);
        applied.add(draft.operationId);
      } catch {
        // The learner may have left, or come to another school: the next sync tries again.
      }
    }
    if (applied.size === 0) return false;
    const left = drafts.filter(({ operationId }) => !applied.has(operationId));
    await database.write((block) => storeDrafts(block, left));
    return true;
  });
  if (anyApplied) notifyListeners();
}
