import { photoLibrary } from '@/platform/photoLibrary';
import { randomUuid } from '@/platform/uuid';
import { backendClient } from '../client';

const EXTENSIONS = { 'image/jpeg': 'jpg', 'image/png': 'png', 'image/webp': 'webp' } as const;

type PhotoType = keyof typeof EXTENSIONS;

export type ProfilePhoto = { uri: string; mimeType: PhotoType };

const photos = () => backendClient().storage.from('avatars');

/** The public address of a photo, which is kept by its path. */
export function avatarUrl(path: string | null | undefined): string | null {
  return path ? photos().getPublicUrl(path).data.publicUrl : null;
}

/** Lets the teacher choose and crop a photo; none when they refuse or turn back. */
export async function pickProfilePhoto(): Promise<ProfilePhoto | null> {
  const permission = await photoLibrary.requestPermission();
  if (permission !== 'granted' && permission !== 'limited') return null;
  const photo = await photoLibrary.pickSquare();
  if (!photo) return null;
  const keepsType = photo.mimeType === 'image/png' || photo.mimeType === 'image/webp';
  return { uri: photo.uri, mimeType: keepsType ? (photo.mimeType as PhotoType) : 'image/jpeg' };
}

/** Gives the path of the stored photo, or none when it could not be uploaded. */
export async function uploadProfilePhoto(
  userId: string,
  photo: { uri: string; mimeType: string },
): Promise<string | null> {
  try {
    const file = await fetch(photo.uri);
    // A photo that is gone has an answer too: a page that says so.
    if (!file.ok) throw new Error(`Its address answers ${file.status}.`);
    const bytes = await file.arrayBuffer();
    const extension = EXTENSIONS[photo.mimeType as PhotoType] ?? 'jpg';
    const path = `${userId}/${randomUuid()}.${extension}`;
    const { error } = await photos().upload(path, bytes, {
      contentType: photo.mimeType,
      upsert: false,
    });
    if (!error) return path;
    console.warn('Avatar upload failed', error.message);
  } catch (failure) {
    console.warn('Avatar upload failed', failure);
  }
  return null;
}
