import { useState } from 'react';
import { failureMessage } from '@/domain/messages/failureMessage';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { useToast } from '@/shell/toasts/toastStore';
import { setClassArchived } from '../archive/setClassArchived';

/** Archives or restores a class, once the teacher has agreed. */
export function useArchiveClass(classId: string) {
  const toast = useToast();
  const [isOpen, setOpen] = useState(false);
  const [archives, setArchives] = useState(true);
  const [busy, setBusy] = useState(false);

  async function carryOut() {
    if (busy) return;
    setBusy(true);
    try {
      await setClassArchived(classId, archives);
      setOpen(false);
      toast(archives ? 'Class archived on this device.' : 'Class restored on this device.', {
        tone: 'offline',
        icon: archives ? 'archive' : 'unarchive',
        key: `class:${classId}`,
      });
    } catch (error) {
      toast(failureMessage(error, 'Could not update the class.'), 'error');
    }
    setBusy(false);
  }

  return {
    busy,
    ask(toArchive: boolean) {
      setArchives(toArchive);
      setOpen(true);
    },
    question: (
      <ConfirmModal
        visible={isOpen}
        icon={archives ? 'archive' : 'unarchive'}
        title={archives ? 'Archive this class?' : 'Restore this class?'}
        message="Attendance, scores, and enrollment history are kept. Archived classes leave your active list and can be restored later."
        confirmLabel={archives ? 'Archive Class' : 'Restore Class'}
        onConfirm={carryOut}
        cancelLabel="Cancel"
        onCancel={() => setOpen(false)}
        busy={busy}
      />
    ),
  };
}
