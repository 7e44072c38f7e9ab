import { useState } from 'react';
import { links } from '@/platform/links';
import type { NotificationPermission } from '@/platform/notifications.types';
import { photoLibrary } from '@/platform/photoLibrary';
import type { PhotoPermission } from '@/platform/photoLibrary.types';
import {
  reminderPermission,
  requestReminderPermission,
} from '@/records/preferences/reminderPermission';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useReadOnReturn } from '../useReadOnReturn';
import { PERMISSION_FAILED } from './permissionTexts';

export type Permissions = { notifications: NotificationPermission; photos: PhotoPermission };

const REQUESTS = {
  notifications: requestReminderPermission,
  photos: photoLibrary.requestPermission,
};

/** What the phone lets the app do; none until it has been read. */
export function usePermissions() {
  const [permissions, setPermissions] = useState<Permissions | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const { busy, save } = useSaving();

  async function read() {
    try {
      const [notifications, photos] = await Promise.all([
        reminderPermission(),
        photoLibrary.permission(),
      ]);
      setPermissions({ notifications, photos });
      setFailed(false);
    } catch {
      setFailed(true);
    }
  }
  useReadOnReturn(() => void read());

  return {
    permissions,
    hasFailed,
    busy,
    read,
    /** Asks the teacher; after a refusal for good, only the phone's settings can change it. */
    request: (name: keyof Permissions) =>
      save(
        async () => {
          if (permissions?.[name] === 'denied') await links.openSettings();
          else await REQUESTS[name]();
          await read();
        },
        () => PERMISSION_FAILED,
      ),
  };
}
