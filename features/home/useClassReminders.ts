import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { appLifecycle } from '@/platform/appLifecycle';
import { systemClock } from '@/platform/clock';
import { database } from '@/records/database';
import { useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { useReminderPrefsStore } from '@/records/preferences/reminderPrefsStore';
import { useTappedNotifications } from '@/shell/signedIn/useTappedNotifications';
import { registerUrl, reminderUrl, scheduleClassReminders } from './classReminders';

const TABLES = [
  'classes',
  'school_days',
  'school_years',
  'subjects',
  'sections',
  // Whoever leaves a school is no longer reminded of its classes.
  'school_memberships',
] as const;

/** A sync changes many records at once: one rebuild follows the last of them. */
const SETTLED_MS = 1500;

/** Keeps the phone's class reminders in step with the records, and opens those tapped. */
export function useClassReminders(userId: string | null, isReady: boolean): void {
  const enabled = useReminderPrefsStore((state) => state.enabled);
  const leadMinutes = useReminderPrefsStore((state) => state.leadMinutes);
  const language = useDevicePreferences((state) => state.language);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the reminders are written in the language
  useEffect(() => {
    if (!isReady || !userId) return;
    let stopWaiting = () => {};
    function rebuildSoon() {
      stopWaiting();
      stopWaiting = systemClock.after(SETTLED_MS, () => {
        scheduleClassReminders(userId ?? '', { enabled, leadMinutes }).catch(() => {
          // The next change, or the teacher's return to the app, tries again.
        });
      });
    }
    rebuildSoon();
    const stops = [
      database.subscribe(TABLES, rebuildSoon),
      appLifecycle.subscribe((isActive) => {
        if (isActive) rebuildSoon();
      }),
    ];
    return () => {
      stopWaiting();
      for (const stop of stops) stop();
    };
  }, [userId, isReady, enabled, leadMinutes, language]);

  const navigation = useNavigationContainerRef();
  useTappedNotifications(isReady, reminderUrl, (address) => {
    const inFront = navigation.getCurrentRoute() as { name: string } | undefined;
    const isRegister = inFront?.name === 'classes/[classId]/attendance';
    const [classId = '', date = ''] = useAttendanceDraft.getState().key?.split(':') ?? [];
    return isRegister && address === registerUrl(classId, date);
  });
}
