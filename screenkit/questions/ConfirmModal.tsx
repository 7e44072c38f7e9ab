import type { IconName } from '@/presentation/Icon';
import { AlertModal } from './AlertModal';

type ConfirmModalProps = {
  visible: boolean;
  icon?: IconName;
  /** An English text to translate, as all texts. */
  title: string;
  message: string;
  /** Why the confirmed work failed, while the question stays open. */
  failure?: string | null;
  confirmLabel: string;
  onConfirm: () => void;
  /** Runs on "Cancel", and also on a tap outside, a swipe down and the back key. */
  onCancel: () => void;
  cancelLabel?: string;
  /** The confirmed work is running. */
  busy?: boolean;
};

/** Asks before something that can't be undone. */
export function ConfirmModal({
  confirmLabel,
  onConfirm,
  onCancel,
  cancelLabel = 'Cancel',
  ...question
}: ConfirmModalProps) {
  return (
    <AlertModal
      {...question}
      tone="danger"
      destructive
      primaryLabel={confirmLabel}
      onPrimary={onConfirm}
      secondaryLabel={cancelLabel}
      onSecondary={onCancel}
    />
  );
}
