import type { IconName } from '@/presentation/Icon';
import { useUnhurried } from '@/presentation/useUnhurried';
import { HeaderButton } from './HeaderButton';

type BackButtonProps = {
  icon?: IconName;
  /** An English text, translated when it is drawn. */
  label: string;
  onPress?: () => void;
};

/** Two quick taps go back one page. The phone's own back key keeps its pace. */
export function BackButton({ icon = 'back', label, onPress }: BackButtonProps) {
  const unhurried = useUnhurried();
  return <HeaderButton icon={icon} label={label} onPress={onPress && unhurried(onPress)} />;
}
