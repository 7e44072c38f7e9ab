import { useRef, useState } from 'react';
import type { NotificationPermission } from '@/platform/notifications.types';
import {
  reminderPermission,
  requestReminderPermission,
} from '@/records/preferences/reminderPermission';
import { useReminderPrefsStore } from '@/records/preferences/reminderPrefsStore';
import { useReadOnReturn } from '../useReadOnReturn';

/** Reminders are on when the teacher wants them and the phone shows them. */
export function useReminderSwitch(isShown: boolean) {
  const enabled = useReminderPrefsStore((state) => state.enabled);
  const setEnabled = useReminderPrefsStore((state) => state.setEnabled);
  const [permission, setPermission] = useState<NotificationPermission>('undetermined');
  const isAsking = useRef(false);

  useReadOnReturn(() => {
    reminderPermission().then(setPermission, () => undefined);
  }, isShown);

  async function turnOn() {
    if (isAsking.current) return;
    isAsking.current = true;
    const isGranted =
      permission === 'granted' || (await requestReminderPermission().catch(() => false));
    setPermission(
      isGranted
        ? 'granted'
        : await reminderPermission().catch((): NotificationPermission => 'undetermined'),
    );
    setEnabled(isGranted);
    isAsking.current = false;
  }

  return {
    isOn: enabled && permission === 'granted',
    isBlocked: permission === 'denied',
    turn(on: boolean) {
      if (on) void turnOn();
      else setEnabled(false);
    },
  };
}
