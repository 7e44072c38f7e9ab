import { usePresentation } from '@/presentation/usePresentation';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import type { Register } from './useRegister';

/** What the register asks before it saves with gaps, is left, changes its date or is cleared. */
export type RegisterQuestion = 'save' | 'leave' | 'date' | 'clear';

type RegisterQuestionsProps = {
  register: Register;
  question: RegisterQuestion | null;
  onClose: () => void;
  onSave: () => void;
  onLeave: () => void;
  onChangeDate: () => void;
  onClear: () => void;
};

export function RegisterQuestions({
  register,
  question,
  onClose,
  onSave,
  onLeave,
  onChangeDate,
  onClear,
}: RegisterQuestionsProps) {
  const { format } = usePresentation();
  const { counts, unmarked, rows, savedCount, isClearing } = register;
  return (
    <>
      <ConfirmModal
        visible={question === 'save'}
        title={format('Save with {0} unmarked?', [unmarked])}
        message={format(
          '{0} of {1} students have a mark. The rest will have no attendance record for this day until you come back and finish.',
          [counts.counted, rows.length],
        )}
        confirmLabel="Save Anyway"
        onConfirm={onSave}
        cancelLabel="Keep Marking"
        onCancel={onClose}
      />
      <ConfirmModal
        visible={question === 'leave'}
        title="Leave without saving?"
        message="These marks have not been saved. The draft will remain available if you return to this class and date before starting another register."
        confirmLabel="Leave"
        onConfirm={onLeave}
        cancelLabel="Stay"
        onCancel={onClose}
      />
      <ConfirmModal
        visible={question === 'date'}
        title="Change date without saving?"
        message="The marks on this date have not been saved. Changing the date will discard this attendance draft."
        confirmLabel="Discard And Change"
        onConfirm={onChangeDate}
        cancelLabel="Keep Marking"
        onCancel={onClose}
      />
      <ConfirmModal
        visible={question === 'clear'}
        title="Clear this attendance register?"
        message={format(
          'All {0} saved marks for this date will be removed from this device and queued for sync. This cannot be undone.',
          [savedCount],
        )}
        confirmLabel="Clear Register"
        onConfirm={onClear}
        busy={isClearing}
        cancelLabel="Keep Marks"
        onCancel={onClose}
      />
    </>
  );
}
