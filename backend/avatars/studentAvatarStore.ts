import { create } from 'zustand';

type StudentAvatarState = {
  /** The account whose learners these are. */
  owner: string | null;
  /**
   * The look of each learner as JSON text; null where a change that waits on the phone goes back to
   * initials. Learners without a look are not in it.
   */
  configs: ReadonlyMap<string, string | null>;
  /** The server takes looks; until then changes wait on the phone. */
  supported: boolean;
};

export const NO_STUDENT_AVATARS: StudentAvatarState = {
  owner: null,
  configs: new Map(),
  supported: false,
};

/** The looks of the open account's learners, with the changes that wait to be sent. */
export const useStudentAvatars = create<StudentAvatarState>(() => NO_STUDENT_AVATARS);
