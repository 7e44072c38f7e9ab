import type { PhoneAccount } from '@/backend/accounts/savedAccounts';
import { useKept } from '@/presentation/sheet/useKept';
import { usePresentation } from '@/presentation/usePresentation';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { removalTexts } from './removalTexts';

type RemovalQuestionProps = {
  /** The account that is to leave, while the question is open. */
  row: PhoneAccount | null;
  busy: boolean;
  /** Why the last attempt failed, or null. */
  failure: string | null;
  onConfirm: () => void;
  onCancel: () => void;
};

export function RemovalQuestion({ row, busy, failure, onConfirm, onCancel }: RemovalQuestionProps) {
  const { format } = usePresentation();
  const shown = useKept(row);
  if (!shown) return null;
  const { message, values, ...texts } = removalTexts(shown);
  return (
    <ConfirmModal
      {...texts}
      visible={row !== null}
      message={format(message, values)}
      failure={failure}
      busy={busy}
      onConfirm={onConfirm}
      onCancel={onCancel}
    />
  );
}
