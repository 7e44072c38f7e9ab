import { useKept } from '@/presentation/sheet/useKept';
import { usePresentation } from '@/presentation/usePresentation';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { CHECK_SAVED_EMAIL, UNMATCHED } from './useSignIn';

type SignInProblemProps = {
  /** Why the sign-in failed, as `useSignIn` gives it. */
  formError: string | null;
  /** The address is that of a saved account, and can't be typed. */
  isSaved: boolean;
  onTryAgain: () => void;
};

/** Tells why the sign-in failed, but not which of address and password was wrong. */
export function SignInProblem({ formError, isSaved, onTryAgain }: SignInProblemProps) {
  const { text } = usePresentation();
  const shown = useKept(formError);
  const { title, message } =
    shown === UNMATCHED
      ? {
          title: 'That email and password do not match',
          message:
            'One of the two is wrong. ELOM will not say which, because that would let someone check whether a teacher has an account here. Worth a look: capitals in your password, and whether the email is the one your school registered.',
        }
      : { title: 'We could not sign you in', message: shown ?? '' };
  return (
    <AlertModal
      title={title}
      message={
        isSaved && shown === UNMATCHED ? `${text(message)}\n\n${text(CHECK_SAVED_EMAIL)}` : message
      }
      visible={formError !== null}
      tone="danger"
      primaryLabel="Try Again"
      onPrimary={onTryAgain}
    />
  );
}
