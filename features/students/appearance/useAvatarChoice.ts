/*
 * Holds the look being edited apart from the stored one, and writes it when asked. The offered
 * seeds are separate state, so picking a face leaves the list as it is.
 */
import { useState } from 'react';
import { saveStudentAppearance } from '@/backend/avatars/studentAvatarDrafts';
import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import { failureMessage } from '@/domain/messages/failureMessage';
import {
  AVATAR_VERSION,
  type StudentAvatarConfig,
  studentAvatarSchema,
} from '@/domain/people/studentAvatar';
import { randomUuid } from '@/platform/uuid';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useToast } from '@/shell/toasts/toastStore';

const LOOKS = 6;

/**
 * Keeps the given seed in first place and fills up with five random ones.
 */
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
  const { busy, failure, save } = useSaving();
  // Comparing the serialised forms treats null as a value too. Since change spreads over the
  // config, the key order holds, and going back to the earlier seed counts as unchanged.
  const isChanged = JSON.stringify(config) !== JSON.stringify(stored);

  function saveChoice() {
    if (!isChanged) return;
    void save(
      async () => {
        // The owner is read when the save runs, not when the hook renders.
        const { owner } = useStudentAvatars.getState();
        if (!owner) throw new Error('Sign in to update this student’s profile.');
        // A null config passes through as null, which stores the initials; a config that fails the
        // schema throws before anything is written.
        await saveStudentAppearance(studentId, config && studentAvatarSchema.parse(config), owner);
        onSaved();
        toast('Student profile updated.', {
          tone: 'success',
          description: 'Saved on this device.',
        });
      },
      (reason) => ({
        message: 'Could not update this profile.',
        description: failureMessage(reason, ''),
        tone: 'error',
      }),
    );
  }

  return {
    config,
    looks,
    busy,
    failure,
    isChanged,
    chooseInitials: () => setConfig(null),
    // An existing config is kept, so pressing the selected card does not reset the look.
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
    save: saveChoice,
  };
}

export type AvatarChoice = ReturnType<typeof useAvatarChoice>;
