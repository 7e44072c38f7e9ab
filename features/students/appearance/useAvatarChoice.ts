import { useState } from 'react';
import { saveStudentAppearance } from '@/backend/avatars/studentAvatarDrafts';
import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import {
  AVATAR_VERSION,
  type StudentAvatarConfig,
  studentAvatarSchema,
} from '@/domain/people/studentAvatar';
import { randomUuid } from '@/platform/uuid';
import { useToast } from '@/shell/toasts/toastStore';

const LOOKS = 6;

const looksAfter = (first: string) => [
  first,
  ...Array.from({ length: LOOKS - 1 }, () => randomUuid()),
];

/** The look being chosen for a learner; null for the initials. */
export function useAvatarChoice(
  studentId: string,
  stored: StudentAvatarConfig | null,
  onSaved: () => void,
) {
  const toast = useToast();
  const [config, setConfig] = useState(stored);
  const [looks, setLooks] = useState(() => looksAfter(stored?.seed ?? randomUuid()));
  const [saving, setSaving] = useState(false);
  const isChanged = JSON.stringify(config) !== JSON.stringify(stored);

  async function save() {
    if (saving || !isChanged) return;
    setSaving(true);
    try {
      const { owner } = useStudentAvatars.getState();
      if (!owner) throw new Error('Sign in to update this student’s profile.');
      await saveStudentAppearance(studentId, config && studentAvatarSchema.parse(config), owner);
      onSaved();
      toast('Student profile updated.', {
        tone: 'success',
        description: 'Saved on this device.',
      });
    } catch (reason) {
      toast('Could not update this profile.', {
        tone: 'error',
        description: reason instanceof Error ? reason.message : undefined,
      });
    }
    setSaving(false);
  }

  return {
    config,
    looks,
    saving,
    isChanged,
    chooseInitials: () => setConfig(null),
    choosePersona: () =>
      setConfig(
        config ?? {
          version: AVATAR_VERSION,
          style: 'personas',
          seed: looks[0] ?? randomUuid(),
          wall: 'sky',
        },
      ),
    change: (changed: Partial<StudentAvatarConfig>) =>
      config && setConfig({ ...config, ...changed }),
    drawMoreLooks: () => config && setLooks(looksAfter(config.seed)),
    save,
  };
}

export type AvatarChoice = ReturnType<typeof useAvatarChoice>;
