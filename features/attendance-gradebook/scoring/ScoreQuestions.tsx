import { useKept } from '@/presentation/sheet/useKept';
import { usePresentation } from '@/presentation/usePresentation';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';

/** What a score sheet asks before it saves with gaps, is left, or removes its assessment. */
export type ScoreQuestion =
  { about: 'unscored'; entered: number; total: number } | { about: 'leave' } | { about: 'remove' };

type ScoreQuestionsProps = {
  question: ScoreQuestion | null;
  onClose: () => void;
  onSave: () => void;
  onLeave: () => void;
  onRemove: () => void;
  isRemoving: boolean;
};

export function ScoreQuestions({
  question,
  onClose,
  onSave,
  onLeave,
  onRemove,
  isRemoving,
}: ScoreQuestionsProps) {
  const { format } = usePresentation();
  const gaps = useKept(question?.about === 'unscored' ? question : null);
  const { entered, total } = gaps ?? { entered: 0, total: 0 };
  return (
    <>
      <ConfirmModal
        visible={question?.about === 'unscored'}
        title={format('Save with {0} unscored?', [total - entered])}
        message={format(
          '{0} of {1} learners have a score. Blank learners will remain unscored; they will not be recorded as zero.',
          [entered, total],
        )}
        confirmLabel="Save Anyway"
        onConfirm={onSave}
        cancelLabel="Keep Scoring"
        onCancel={onClose}
      />
      <ConfirmModal
        visible={question?.about === 'leave'}
        title="Leave without saving?"
        message="Your score changes have not been saved. The draft will remain available if you return to this assessment before opening another score sheet."
        confirmLabel="Leave"
        onConfirm={onLeave}
        cancelLabel="Keep Editing"
        onCancel={onClose}
      />
      <ConfirmModal
        visible={question?.about === 'remove'}
        title="Remove this assessment?"
        message="The assessment and every score recorded under it will be removed from this device and queued for sync. This cannot be undone."
        confirmLabel="Remove Assessment"
        onConfirm={onRemove}
        busy={isRemoving}
        cancelLabel="Keep Assessment"
        onCancel={onClose}
      />
    </>
  );
}
