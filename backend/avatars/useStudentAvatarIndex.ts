import { useEffect } from 'react';
import { database } from '@/records/database';
import {
  AVATAR_SUPPORT_KEY,
  readStudentAvatarDrafts,
  subscribeStudentAvatarDrafts,
} from './studentAvatarDrafts';
import { NO_STUDENT_AVATARS, useStudentAvatars } from './studentAvatarStore';

type LearnerLook = { id: string; schoolId: string; config: string | null };

const readLooks = () =>
  database.sql<LearnerLook>(
    'SELECT id, school_id AS schoolId, avatar_config AS config FROM students WHERE deleted_at IS NULL',
  );

async function readConfigs(owner: string): Promise<Map<string, string | null>> {
  const [learners, drafts] = await Promise.all([readLooks(), readStudentAvatarDrafts(owner)]);
  const configs = new Map<string, string | null>();
  const schools = new Map<string, string>();
  for (const { id, schoolId, config } of learners) {
    schools.set(id, schoolId);
    if (config) configs.set(id, config);
  }
  for (const { studentId, schoolId, config } of drafts) {
    if (schools.get(studentId) === schoolId) {
      configs.set(studentId, config && JSON.stringify(config));
    }
  }
  return configs;
}

/** Keeps the looks of the owner's learners at hand until it is stopped. */
export function followStudentAvatars(owner: string): () => void {
  let isStopped = false;
  let latest = 0;
  useStudentAvatars.setState({ ...NO_STUDENT_AVATARS, owner });

  async function refresh() {
    latest += 1;
    const refreshed = latest;
    try {
      const configs = await readConfigs(owner);
      if (!isStopped && refreshed === latest) useStudentAvatars.setState({ configs });
    } catch {
      // The looks known so far stay; the next change reads them again.
    }
  }
  async function readSupport() {
    const supported = await database.keyValues.get(AVATAR_SUPPORT_KEY).catch(() => null);
    if (!isStopped && supported === true) useStudentAvatars.setState({ supported: true });
  }

  const stopWatching = database.subscribe(['students'], () => void refresh());
  const stopListening = subscribeStudentAvatarDrafts(() => void refresh());
  void refresh();
  void readSupport();
  return () => {
    isStopped = true;
    stopWatching();
    stopListening();
    useStudentAvatars.setState(NO_STUDENT_AVATARS);
  };
}

/** Mounted once, with the signed-in user as soon as the account's records are open. */
export function useStudentAvatarIndex(owner: string | null): void {
  useEffect(() => (owner ? followStudentAvatars(owner) : undefined), [owner]);
}
