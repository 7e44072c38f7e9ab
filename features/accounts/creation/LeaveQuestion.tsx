import { AlertModal } from '@/screenkit/questions/AlertModal';

type LeaveQuestionProps = {
  visible: boolean;
  isFinished: boolean;
  onStay: () => void;
  onSignOut: () => void;
};

export function LeaveQuestion({ visible, isFinished, onStay, onSignOut }: LeaveQuestionProps) {
  const texts = isFinished
    ? {
        title: 'Sign out now?',
        message: 'Your account is ready. You can sign in again at any time.',
        primaryLabel: 'Stay Signed In',
      }
    : {
        title: 'Stop setting up your account?',
        message: 'Your account stays unfinished. When you sign in again, ELOM picks up from here.',
        primaryLabel: 'Keep Going',
      };
  return (
    <AlertModal
      {...texts}
      visible={visible}
      tone="warning"
      onPrimary={onStay}
      secondaryLabel="Sign Out"
      onSecondary={onSignOut}
      onDismiss={onStay}
    />
  );
}
