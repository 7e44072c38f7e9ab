import { Button } from '@/presentation/Button';
import { useSavingStore } from './savingStore';

type SavingButtonProps = {
  /** The key of the draft that it saves. */
  draftKey: string;
  label: string;
  isOffline: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** Saves a register or a score sheet. It alone is drawn anew when that takes long. */
export function SavingButton({ draftKey, label, isOffline, disabled, onPress }: SavingButtonProps) {
  const isSaving = useSavingStore(({ key }) => key === draftKey);
  return (
    <Button
      label={isOffline ? 'Save On Device' : label}
      variant="ink"
      icon="save-all"
      disabled={disabled}
      loading={isSaving}
      onPress={onPress}
    />
  );
}
