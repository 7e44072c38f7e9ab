import type { PhotoPermission } from '@/platform/photoLibrary.types';

export const PERMISSION_FAILED = {
  message: 'Could not update permission. Open your phone’s app settings.',
};

export const PERMISSION_TEXTS: Record<PhotoPermission, string> = {
  granted: 'Allowed',
  limited: 'Selected photos only',
  denied: 'Not allowed · Open phone settings',
  undetermined: 'Not requested · Tap to allow',
};
