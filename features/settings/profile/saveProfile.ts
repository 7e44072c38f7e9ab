import { backendClient } from '@/backend/client';
import { uploadProfilePhoto } from '@/backend/session/profilePhoto';
import { useSessionStore } from '@/backend/session/sessionStore';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { metadataOf, type ProfileForm } from './profileForm';

export const SAVING_TIMED_OUT = 'Saving timed out. Check your connection and try again.';

const within = <Result>(operation: PromiseLike<Result>) =>
  withTimeout(operation, TIMEOUT.request, SAVING_TIMED_OUT);

type ProfileChange = {
  form: ProfileForm;
  /** A photo chosen on this phone. */
  photoUri: string | null;
  /** Where the server has the photo until now. */
  avatarPath: string | null;
  /** Told what could not be done, while the rest is saved. */
  tell: (problem: string, tone?: 'error') => void;
};

/**
 * Stores the details with the account, and the name where the school reads it. Gives the path of the
 * photo that is in force then; fails when the account could not be changed.
 */
export async function saveProfile({ form, photoUri, avatarPath, tell }: ProfileChange) {
  const userId = useSessionStore.getState().session?.user.id;
  // First of all, so that the account never points to a photo that isn't there.
  const uploaded =
    photoUri !== null && userId
      ? await within(uploadProfilePhoto(userId, { uri: photoUri, mimeType: 'image/jpeg' })).catch(
          () => null,
        )
      : null;
  const path = uploaded ?? avatarPath;
  const metadata = metadataOf(form, path);

  const { error } = await within(backendClient().auth.updateUser({ data: metadata }));
  if (error) throw error;
  if (photoUri !== null && uploaded === null) {
    tell('Could not upload the photo. Your other changes were saved.', 'error');
  }
  if (userId && !(await renameForSchool(userId, metadata.full_name))) {
    tell('Saved on this account. Your school sees the new name after your next save.');
  }
  return path;
}

async function renameForSchool(userId: string, fullName: string): Promise<boolean> {
  const change = backendClient().from('profiles').update({ full_name: fullName }).eq('id', userId);
  return within(change).then(
    ({ error }) => error === null,
    () => false,
  );
}
