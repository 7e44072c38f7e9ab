import { attendanceStatuses, STATUS_LABEL } from '@/domain/school/attendanceStatuses';
import { useDevicePreferences } from '@/localisation/devicePreferencesStore';
import { formatCopy, translate } from '@/localisation/translate';
import type { MarkTally } from '@/records/drafts/attendanceDraftStore';
import { type Marks, useAttendanceDraft } from '@/records/drafts/attendanceDraftStore';
import { type ToastOptions, useToastStore } from '@/shell/toasts/toastStore';

/** Newer news about a register take the place of older ones. */
const toastKey = (registerKey: string) => `attendance:${registerKey}`;

const show = (message: string, options: ToastOptions) =>
  useToastStore.getState().show(message, options);

type Saved = {
  registerKey: string;
  counts: MarkTally;
  unmarked: number;
  isOffline: boolean;
};

export function toastSaved({ registerKey, counts, unmarked, isOffline }: Saved): void {
  const { language } = useDevicePreferences.getState();
  const marks = attendanceStatuses
    .filter((status) => counts[status] > 0)
    .map((status) => {
      const label = translate(STATUS_LABEL[status], language).toLocaleLowerCase();
      return `${counts[status]} ${label}`;
    })
    .join(', ');
  const rest = unmarked > 0 ? ` ${formatCopy('{0} still unmarked', [unmarked], language)}.` : '';
  if (isOffline) {
    const template = 'Saved on device ({0} marked): {1}.{2} Will sync when you are back online.';
    show(formatCopy(template, [counts.counted, marks, rest], language), {
      key: toastKey(registerKey),
      tone: 'offline',
    });
    return;
  }
  show(formatCopy('Saved on device: {0}.{1} Ready to sync.', [marks, rest], language), {
    key: toastKey(registerKey),
  });
}

export function toastCleared(registerKey: string, cleared: number, isOffline: boolean): void {
  const key = toastKey(registerKey);
  if (isOffline && cleared > 0) {
    show('Register cleared on this device. The change will sync when you are back online.', {
      key,
      tone: 'offline',
    });
    return;
  }
  show(cleared > 0 ? 'Attendance register cleared.' : 'Draft marks cleared.', { key });
}

/** Leaves again as soon as another mark is made. */
export function toastAllPresent(registerKey: string, marked: number, total: number): void {
  const marksThen: Marks = useAttendanceDraft.getState().marks;
  const message =
    marked === total ? `All ${total} marked present.` : `${marked} more marked present.`;
  show(message, {
    key: toastKey(registerKey),
    validity: {
      isValid: () => {
        const { key, marks } = useAttendanceDraft.getState();
        return key === registerKey && marks === marksThen;
      },
      subscribe: (listener) => useAttendanceDraft.subscribe(listener),
    },
  });
}
