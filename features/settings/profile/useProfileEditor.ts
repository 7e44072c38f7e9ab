import { isAuthError } from '@supabase/supabase-js';
import { useState } from 'react';
import { pickProfilePhoto } from '@/backend/session/profilePhoto';
import { useSession } from '@/backend/session/sessionStore';
import { today } from '@/backend/session/teacherProfile';
import { failureMessage } from '@/domain/messages/failureMessage';
import { friendlyAuthError } from '@/features/accounts/service/friendlyAuthError';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useToast } from '@/shell/toasts/toastStore';
import {
  isSameProfile,
  type ProfileForm,
  profileErrors,
  profileFormOf,
  tidied,
} from './profileForm';
import { SAVING_TIMED_OUT, saveProfile } from './saveProfile';

function failed(reason: unknown) {
  const message = isAuthError(reason)
    ? friendlyAuthError(reason).message
    : failureMessage(reason, '');
  return { message: message ? `Could not save: ${message}` : 'Could not save your profile.' };
}

/** The teacher's details as last saved, and as they are being edited. */
export function useProfileEditor() {
  const metadata = useSession()?.user?.user_metadata;
  const toast = useToast();
  const [saved, setSaved] = useState(() => ({
    form: profileFormOf(metadata),
    avatarPath: typeof metadata?.avatar_path === 'string' ? metadata.avatar_path : null,
  }));
  const [form, setForm] = useState(saved.form);
  const [photoUri, setPhotoUri] = useState<string | null>(null);
  const [isEditing, setEditing] = useState(false);
  const [isLong, setLong] = useState(false);
  const errors = useFieldErrors(form);
  const spots = useErrorSpots();
  const { busy, clearFailure, save: runSave } = useSaving();

  function restart(editing: boolean, values = saved.form) {
    setForm(values);
    setPhotoUri(null);
    errors.show({});
    setEditing(editing);
  }

  async function save() {
    if (busy) return;
    clearFailure();
    const found = profileErrors(form, today());
    if (!errors.show(found)) {
      revealFirst(found, spots);
      return;
    }
    setLong(false);
    await runSave(async () => {
      const stored = tidied(form);
      const { avatarPath } = saved;
      const path = await saveProfile({ form: stored, photoUri, avatarPath, tell: toast });
      setSaved({ form: stored, avatarPath: path });
      restart(false, stored);
      toast('Profile updated.', 'success');
    }, failed);
  }

  return {
    saved,
    form,
    photoUri,
    isEditing,
    isChanged: isEditing && (photoUri !== null || !isSameProfile(form, saved.form)),
    saving: busy && !isLong,
    errors: errors.errors,
    spots,
    change: (changed: Partial<ProfileForm>) => setForm((values) => ({ ...values, ...changed })),
    async choosePhoto() {
      // Refused, turned back from or unreadable: the photo stays as it was.
      const photo = await pickProfilePhoto().catch(() => null);
      if (photo) setPhotoUri(photo.uri);
    },
    beginEditing: () => restart(true),
    reset: () => restart(false),
    save,
    stopWaiting() {
      setLong(true);
      toast(SAVING_TIMED_OUT, 'error');
    },
  };
}

export type ProfileEditor = ReturnType<typeof useProfileEditor>;
