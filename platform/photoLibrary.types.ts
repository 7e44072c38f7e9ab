/** "limited": the teacher opened only some photos to the app. */
export type PhotoPermission = 'granted' | 'limited' | 'undetermined' | 'denied';

export type PickedPhoto = { uri: string; mimeType: string | null };

export type PhotoLibrary = {
  permission: () => Promise<PhotoPermission>;
  requestPermission: () => Promise<PhotoPermission>;
  /** Lets the teacher choose a photo and crop it to a square; none when they turn back. */
  pickSquare: () => Promise<PickedPhoto | null>;
};
