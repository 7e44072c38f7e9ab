import type { PhoneAccount } from '@/backend/accounts/savedAccounts';
import { useKept } from '@/presentation/sheet/useKept';
import { usePresentation } from '@/presentation/usePresentation';
import { ConfirmModal } from '@/screenkit/questions/ConfirmModal';
import { removalTexts } from './removalTexts';

type RemovalQuestionProps = {
  /** The account that is to leave, while the question is open. */
  row: PhoneAccount | null;
  busy: boolean;
  /** In English, after an attempt that failed. */
  problem: string | null;
  onConfirm: () => void;
  onCancel: () => void;
};

export function RemovalQuestion({ row, busy, problem, onConfirm, onCancel }: RemovalQuestionProps) {
  const { text, format } = usePresentation();
  const shown = useKept(row);
  if (!shown) return null;
  const { message, values, ...texts } = removalTexts(shown);
  const question = format(message, values);
  return (
    <ConfirmModal
      {...texts}
      visible={row !== null}
      // A toast would lie beneath the sheet.
      message={problem ? `${text(problem)}\n\n${question}` : question}
      busy={busy}
      onConfirm={onConfirm}
      onCancel={onCancel}
    />
  );
}
