import {
  getMediaLibraryPermissionsAsync,
  launchImageLibraryAsync,
  type MediaLibraryPermissionResponse,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';
import type { PhotoLibrary, PhotoPermission } from './photoLibrary.types';

const toPermission = (response: MediaLibraryPermissionResponse): PhotoPermission =>
  response.accessPrivileges === 'limited' ? 'limited' : response.status;

export const photoLibrary: PhotoLibrary = {
  permission: async () => toPermission(await getMediaLibraryPermissionsAsync()),
  requestPermission: async () => toPermission(await requestMediaLibraryPermissionsAsync()),
  pickSquare: async () => {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsEditing: true,
      aspect: [1, 1],
      quality: 0.7,
    });
    const photo = assets?.[0];
    return photo ? { uri: photo.uri, mimeType: photo.mimeType ?? null } : null;
  },
};
