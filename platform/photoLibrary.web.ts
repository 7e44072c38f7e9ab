import { launchImageLibraryAsync } from 'expo-image-picker';
import type { PhotoLibrary } from './photoLibrary.types';

/** Browsers have no crop editor: the middle of the photo is taken. */
async function cropSquare(uri: string): Promise<Blob> {
  const file = await (await fetch(uri)).blob();
  const photo = await createImageBitmap(file);
  const side = Math.min(photo.width, photo.height);
  const canvas = new OffscreenCanvas(side, side);
  const left = (photo.width - side) / 2;
  const top = (photo.height - side) / 2;
  canvas.getContext('2d')?.drawImage(photo, left, top, side, side, 0, 0, side, side);
  return canvas.convertToBlob({ type: file.type, quality: 0.7 });
}

export const photoLibrary: PhotoLibrary = {
  permission: async () => 'granted',
  requestPermission: async () => 'granted',
  pickSquare: async () => {
    const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
    const photo = assets?.[0];
    if (!photo) return null;
    const square = await cropSquare(photo.uri);
    URL.revokeObjectURL(photo.uri);
    return { uri: URL.createObjectURL(square), mimeType: square.type };
  },
};
