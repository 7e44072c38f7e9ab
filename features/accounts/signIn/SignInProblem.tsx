import { useKept } from '@/presentation/sheet/useKept';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { UNMATCHED } from './useSignIn';

type SignInProblemProps = {
  /** Why the sign-in failed, as `useSignIn` gives it. */
  formError: string | null;
  onTryAgain: () => void;
};

/** Tells why the sign-in failed, but not which of address and password was wrong. */
export function SignInProblem({ formError, onTryAgain }: SignInProblemProps) {
  const shown = useKept(formError);
  const texts =
    shown === UNMATCHED
      ? {
          title: 'That email and password do not match',
          message:
            'One of the two is wrong. ELOM will not say which, because that would let someone check whether a teacher has an account here. Worth a look: capitals in your password, and whether the email is the one your school registered.',
        }
      : { title: 'We could not sign you in', message: shown ?? '' };
  return (
    <AlertModal
      {...texts}
      visible={formError !== null}
      tone="danger"
      primaryLabel="Try Again"
      onPrimary={onTryAgain}
    />
  );
}
