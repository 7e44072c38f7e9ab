import { useRouter } from 'expo-router';
import { useKept } from '@/presentation/sheet/useKept';
import { usePresentation } from '@/presentation/usePresentation';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { switchAuthDoor } from '../kit/authDoors';
import type { SignUpFlow } from './useSignUp';

/** What the sign-up asks or tells in between. A tap outside never loses what was entered. */
export function SignUpQuestions({ flow }: { flow: SignUpFlow }) {
  const router = useRouter();
  const { format } = usePresentation();
  const { question, ask, form, failure } = flow;
  const close = () => ask(null);
  const email = useKept(form.values.email || null) ?? '';
  const shownFailure = useKept(failure);

  return (
    <>
      <AlertModal
        visible={question === 'exists'}
        title="You already have an account"
        message={format(
          '{0} is already registered with ELOM. Sign in to continue, or use a different email to create an account.',
          [email],
        )}
        primaryLabel="Sign In Instead"
        onPrimary={() => {
          close();
          switchAuthDoor(router, '/sign-in', email);
        }}
        secondaryLabel="Change Email"
        onSecondary={flow.changeEmail}
      />
      <AlertModal
        visible={question === 'leave'}
        tone="warning"
        title="Leave without finishing?"
        message={
          flow.isVerified
            ? 'Your email is verified, but the account is not set up yet. Leaving now means starting this flow again from the beginning.'
            : 'What you have typed so far will not be saved.'
        }
        primaryLabel="Keep Setting Up"
        onPrimary={close}
        secondaryLabel="Leave"
        onSecondary={() => void flow.leave()}
        onDismiss={close}
      />
      <AlertModal
        visible={question === 'verified'}
        title="Your email is already verified"
        message="That step is done and cannot be repeated. Carry on setting up your account, or leave and start again later."
        primaryLabel="Continue Setup"
        onPrimary={close}
        secondaryLabel="Leave Sign Up"
        onSecondary={() => ask('leave')}
        onDismiss={close}
      />
      <AlertModal
        visible={failure !== null}
        tone="danger"
        title="We could not continue"
        message={shownFailure ?? ''}
        primaryLabel="Try Again"
        onPrimary={flow.clearFailure}
      />
    </>
  );
}
