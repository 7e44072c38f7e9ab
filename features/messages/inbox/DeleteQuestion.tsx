import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';

type DeleteQuestionProps = { visible: boolean; onConfirm: () => void; onCancel: () => void };

export function DeleteQuestion(props: DeleteQuestionProps) {
  return (
    <ConfirmModal
      {...props}
      icon="delete"
      title="Permanently delete notification?"
      message="You won’t be able to get it back on this phone after it is deleted. Your school’s records are not affected."
      confirmLabel="Delete"
    />
  );
}
