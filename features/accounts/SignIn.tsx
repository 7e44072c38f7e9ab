import { useLocalSearchParams, useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { TextLink } from '@/presentation/TextLink';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { GoogleWayIn } from './google/GoogleWayIn';
import { AuthScaffold } from './kit/AuthScaffold';
import { backToLanding } from './kit/authDoors';
import { SignUpFootnote } from './kit/SignUpFootnote';
import { useAuthHelp } from './kit/useAuthHelp';
import { SavedAccountCard } from './signIn/SavedAccountCard';
import { SignInEmailField, SignInPasswordField } from './signIn/SignInFields';
import { SignInProblem } from './signIn/SignInProblem';
import { usePreservedAccount } from './signIn/usePreservedAccount';
import { useSignIn } from './signIn/useSignIn';
import { useSignInForm } from './signIn/useSignInForm';

/** Signs in any account, or the one whose unsent work waits on this phone. */
export function SignIn() {
  const router = useRouter();
  const { email: givenEmail, other } = useLocalSearchParams<{ email?: string; other?: string }>();
  const { text } = usePresentation();
  const help = useAuthHelp('sign-in');
  const signIn = useSignIn();
  const { busy, formError, setFormError, onGoogle } = signIn;
  const form = useSignInForm(givenEmail ?? '', signIn);
  const { account, chooseOther } = usePreservedAccount(form, other === '1');
  const password = useRef<TextInput>(null);

  // Another screen that leads back here brings the address that was typed there.
  const [takenEmail, setTakenEmail] = useState(givenEmail);
  if (givenEmail !== takenEmail) {
    setTakenEmail(givenEmail);
    if (givenEmail && !account) form.setEmail(givenEmail);
  }

  function leave() {
    if (!busy) backToLanding(router);
    return true;
  }
  useAndroidBack(leave);

  function signInAnother() {
    chooseOther();
    form.setEmail(givenEmail ?? '');
    form.setPassword('');
  }

  return (
    <AuthScaffold
      title={`${text('Welcome back,')}\n`}
      accent={`${account?.greeting || 'Teacher'}!`}
      subtitle={
        account
          ? 'Enter your password to send the work saved on this phone.'
          : 'Please sign in to continue.'
      }
      onBack={leave}
      backLabel="Back To Welcome"
      trailing={{ kind: 'help', label: 'Get Help Signing In', onPress: help.open }}
      busy={busy}
      footer={
        <Button
          label={account ? 'Continue' : 'Sign In'}
          variant="ink"
          loading={busy}
          onPress={() => void form.submit()}
        />
      }
      footnote={<SignUpFootnote email={account ? undefined : form.email} disabled={busy} />}
    >
      <View style={styles.form}>
        {account ? (
          <SavedAccountCard account={account} />
        ) : (
          <SignInEmailField form={form} busy={busy} next={password} />
        )}
        <SignInPasswordField
          ref={password}
          form={form}
          busy={busy}
          placeholder="Enter your Password"
        />
      </View>
      {account && (
        <View style={styles.other}>
          <TextLink label="Use a different account" disabled={busy} onPress={signInAnother} />
        </View>
      )}
      <GoogleWayIn busy={busy} onPress={() => void onGoogle()} />
      <SignInProblem
        formError={formError}
        isSaved={account !== null}
        onTryAgain={() => setFormError(null)}
      />
      {help.modal}
    </AuthScaffold>
  );
}

const styles = StyleSheet.create({
  form: { gap: space[5] },
  other: { alignItems: 'center', marginTop: space[2] },
});
