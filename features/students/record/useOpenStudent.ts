import { useRouter } from 'expo-router';
import { useRef } from 'react';
import { systemClock } from '@/platform/clock';
import { useScreenFocus } from '@/platform/screenFocus';
import { prefetchStudentDetail } from './useStudentDetail';

/** A record that takes longer is waited for on its page. */
const LONGEST_WAIT_MS = 200;

const soon = () => new Promise<void>((resolve) => systemClock.after(LONGEST_WAIT_MS, resolve));

/**
 * Opens a learner's page, with the record in a class or in the first one. It is read before the way
 * there keeps the phone busy: so the page appears sooner, and whole.
 */
export function useOpenStudent() {
  const router = useRouter();
  const focus = useScreenFocus();
  const isOpening = useRef(false);
  return async (studentId: string, classId: string | null = null) => {
    if (isOpening.current) return;
    isOpening.current = true;
    await Promise.race([prefetchStudentDetail(studentId, classId), soon()]);
    isOpening.current = false;
    if (!focus.isFocused()) return;
    router.push({
      pathname: '/students/[studentId]',
      params: { studentId, ...(classId && { classId }) },
    });
  };
}
