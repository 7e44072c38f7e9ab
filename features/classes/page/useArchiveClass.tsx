import { useState } from 'react';
import { useIsOffline } from '@/backend/connectivity/connectivityStore';
import { failureMessage } from '@/domain/messages/failureMessage';
import { useSaving } from '@/screenkit/forms/useSaving';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useToast } from '@/shell/toasts/toastStore';
import { setClassArchived } from '../archive/setClassArchived';

const ARCHIVE = {
  archives: true,
  icon: 'archive',
  title: 'Archive this class?',
  confirmLabel: 'Archive Class',
  done: 'Class archived on this device.',
} as const;

const RESTORE = {
  archives: false,
  icon: 'unarchive',
  title: 'Restore this class?',
  confirmLabel: 'Restore Class',
  done: 'Class restored on this device.',
} as const;

/** Archives or restores a class, once the teacher has agreed. */
export function useArchiveClass(classId: string) {
  const toast = useToast();
  const isOffline = useIsOffline();
  const [isOpen, setOpen] = useState(false);
  const [asked, setAsked] = useState<typeof ARCHIVE | typeof RESTORE>(ARCHIVE);
  const { busy, failure, clearFailure, save } = useSaving();
  const { archives, icon, title, confirmLabel, done } = asked;

  const carryOut = () =>
    save(
      async () => {
        await setClassArchived(classId, archives);
        setOpen(false);
        const tone = isOffline ? 'offline' : 'success';
        toast(done, { tone, icon, key: `class:${classId}` });
      },
      (reason) => ({
        message: failureMessage(reason, 'Could not update the class.'),
        tone: 'error',
      }),
    );

  return {
    busy,
    ask(toArchive: boolean) {
      clearFailure();
      setAsked(toArchive ? ARCHIVE : RESTORE);
      setOpen(true);
    },
    question: (
      <ConfirmModal
        visible={isOpen}
        icon={icon}
        title={title}
        message="Attendance, scores, and enrollment history are kept. Archived classes leave your active list and can be restored later."
        failure={failure}
        confirmLabel={confirmLabel}
        onConfirm={carryOut}
        cancelLabel="Cancel"
        onCancel={() => setOpen(false)}
        busy={busy}
      />
    ),
  };
}
