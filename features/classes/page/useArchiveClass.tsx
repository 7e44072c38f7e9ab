import { useState } from 'react';
import { failureMessage } from '@/domain/messages/failureMessage';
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
  const [isOpen, setOpen] = useState(false);
  const [asked, setAsked] = useState<typeof ARCHIVE | typeof RESTORE>(ARCHIVE);
  const [busy, setBusy] = useState(false);
  const { archives, icon, title, confirmLabel, done } = asked;

  async function carryOut() {
    if (busy) return;
    setBusy(true);
    try {
      await setClassArchived(classId, archives);
      setOpen(false);
      toast(done, { tone: 'offline', icon, key: `class:${classId}` });
    } catch (error) {
      toast(failureMessage(error, 'Could not update the class.'), 'error');
    }
    setBusy(false);
  }

  return {
    busy,
    ask(toArchive: boolean) {
      setAsked(toArchive ? ARCHIVE : RESTORE);
      setOpen(true);
    },
    question: (
      <ConfirmModal
        visible={isOpen}
        icon={icon}
        title={title}
        message="Attendance, scores, and enrollment history are kept. Archived classes leave your active list and can be restored later."
        confirmLabel={confirmLabel}
        onConfirm={carryOut}
        cancelLabel="Cancel"
        onCancel={() => setOpen(false)}
        busy={busy}
      />
    ),
  };
}
