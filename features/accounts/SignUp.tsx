import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { useSessionStore } from '@/backend/session/sessionStore';
import { usePresentation } from '@/presentation/usePresentation';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { AuthScaffold } from './kit/AuthScaffold';
import { switchAuthDoor } from './kit/authDoors';
import { useAuthHelp } from './kit/useAuthHelp';
import { EmailStep } from './signUp/EmailStep';
import { JoinCodeStep } from './signUp/JoinCodeStep';
import { LegalStep } from './signUp/LegalStep';
import { PasswordStep } from './signUp/PasswordStep';
import { PinStep } from './signUp/PinStep';
import { ProfileStep } from './signUp/ProfileStep';
import { SignUpQuestions } from './signUp/SignUpQuestions';
import { progressAt, type SignUpVariant } from './signUp/signUpSteps';
import { SignInFootnote, stepFooter } from './signUp/stepFooter';
import { stepTexts } from './signUp/stepTexts';
import { type SignUpFlow, type SignUpOpening, useSignUp } from './signUp/useSignUp';
import { WorkplaceStep } from './signUp/WorkplaceStep';

type SignUpAddress = {
  google?: string;
  resume?: string;
  email?: string;
  fullName?: string;
  avatarUrl?: string;
};

/** Which way the sign-up goes. Without a session there is no account yet to finish. */
function variantOf({ google, resume }: SignUpAddress): SignUpVariant {
  if (useSessionStore.getState().session === null) return 'plain';
  if (google === '1') return 'google';
  return resume === '1' ? 'resume' : 'plain';
}

/** Makes a new account, or finishes one that was left half made. */
export function SignUp() {
  const address = useLocalSearchParams<SignUpAddress>();
  const [variant] = useState(() => variantOf(address));
  const { email, fullName, avatarUrl } = address;
  return variant === 'google' ? (
    <SignUpWizard variant={variant} fullName={fullName} avatarUrl={avatarUrl} />
  ) : (
    <SignUpWizard variant={variant} email={email} />
  );
}

function SignUpWizard(opening: SignUpOpening) {
  const router = useRouter();
  const { text } = usePresentation();
  const help = useAuthHelp('sign-up');
  const flow = useSignUp(opening);
  const { step, variant, busy } = flow;
  const { title, accent, subtitle } = stepTexts(step, variant);
  useAndroidBack(() => {
    flow.back();
    return true;
  });

  function backLabel() {
    if (step === 'EMAIL') return 'Back To Welcome';
    return step === 'PASSWORD' && variant !== 'plain' ? 'Leave Sign Up' : 'Back A Step';
  }

  return (
    <>
      <AuthScaffold
        // Each step is a page of its own, read from its top.
        key={step}
        title={text(title)}
        accent={accent && text(accent)}
        subtitle={subtitle}
        onBack={flow.back}
        backLabel={backLabel()}
        trailing={
          step === 'EMAIL'
            ? { kind: 'help', label: 'Get Help', onPress: help.open }
            : { kind: 'close', label: 'Cancel Sign Up', onPress: () => flow.ask('leave') }
        }
        progress={progressAt(step, variant)}
        busy={busy}
        footer={stepFooter(flow)}
        footnote={
          step === 'EMAIL' && (
            <SignInFootnote
              disabled={busy}
              onPress={() => switchAuthDoor(router, '/sign-in', flow.form.values.email)}
            />
          )
        }
      >
        <StepBody flow={flow} />
      </AuthScaffold>
      <SignUpQuestions flow={flow} />
      {help.modal}
    </>
  );
}

function StepBody({ flow }: { flow: SignUpFlow }) {
  switch (flow.step) {
    case 'EMAIL':
      return <EmailStep flow={flow} />;
    case 'OTP':
      return <PinStep flow={flow} />;
    case 'PASSWORD':
      return <PasswordStep flow={flow} />;
    case 'PERSONAL':
      return <ProfileStep flow={flow} />;
    case 'WORKPLACE':
      return <WorkplaceStep flow={flow} />;
    case 'JOIN_CODE':
      return <JoinCodeStep flow={flow} />;
    case 'LEGAL':
      return <LegalStep />;
  }
}
