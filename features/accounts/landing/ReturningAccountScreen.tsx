import { useRouter } from 'expo-router';
import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { SavedAccount } from '@/backend/accounts/savedAccount';
import { Button } from '@/presentation/Button';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Revealed } from '@/screenkit/page/Revealed';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { GoogleWayIn } from '../google/GoogleWayIn';
import { AuthAlert } from '../kit/AuthAlert';
import { AuthHeaderButton } from '../kit/AuthHeader';
import { AuthScaffold } from '../kit/AuthScaffold';
import { BrandWordmark } from '../kit/BrandWordmark';
import { useAuthHelp } from '../kit/useAuthHelp';
import { LOGIN_ENDED } from '../service/endSessionHere';
import { SignInEmailField, SignInPasswordField } from '../signIn/SignInFields';
import { CHECK_SAVED_EMAIL, UNMATCHED, useSignIn } from '../signIn/useSignIn';
import { useSignInForm } from '../signIn/useSignInForm';
import { Identity } from './Identity';

type ReturningAccountScreenProps = {
  /** The account; none when only work without a known owner is left, or nothing could be read. */
  account: SavedAccount | null;
  readError: boolean;
  /** Its login was ended elsewhere, not by the teacher on this phone. */
  loginEnded?: boolean;
  /** There are several accounts to choose from. */
  chooser?: boolean;
};

/** Asks for the password of the account that was used last on this phone. */
export function ReturningAccountScreen({
  account,
  readError,
  loginEnded = false,
  chooser = false,
}: ReturningAccountScreenProps) {
  const router = useRouter();
  const { text } = usePresentation();
  const help = useAuthHelp('sign-in');
  const signIn = useSignIn();
  const { busy, formError, onGoogle } = signIn;
  const form = useSignInForm(account?.email ?? '', signIn);
  const password = useRef<TextInput>(null);
  useAndroidBack(() => busy);

  function chooseAnother() {
    if (chooser) router.push('/accounts');
    else router.push({ pathname: '/sign-in', params: { other: '1' } });
  }

  return (
    <AuthScaffold
      title={text('Welcome back.')}
      header={
        <View style={styles.header}>
          <View style={styles.wordmark}>
            <BrandWordmark width={space[24] + space[6]} label="ELOM Teacher" />
          </View>
          <AuthHeaderButton icon="help" label="Get Help Signing In" onPress={help.open} />
        </View>
      }
      intro={<Identity account={account} />}
      busy={busy}
      footer={
        <>
          <Button label="Sign In" variant="ink" loading={busy} onPress={() => void form.submit()} />
          {(account || chooser) && (
            <Button
              label="Use a Different Account"
              variant="secondary"
              weight="semibold"
              disabled={busy}
              onPress={chooseAnother}
            />
          )}
        </>
      }
    >
      <View style={styles.form}>
        {loginEnded && <AuthAlert polite text={LOGIN_ENDED} />}
        {readError && (
          <AuthAlert text="The saved account could not be loaded. Sign in to continue." />
        )}
        {!account && <SignInEmailField form={form} busy={busy} next={password} />}
        {account && form.errors.email && <AuthAlert text={CHECK_SAVED_EMAIL} />}
        <SignInPasswordField
          ref={password}
          form={form}
          busy={busy}
          placeholder="Enter your password"
          returning
        />
        {formError && (
          <Revealed>
            <AuthAlert
              polite
              text={
                formError === UNMATCHED
                  ? [
                      'We could not sign you in. Check your details and try again.',
                      ...(account ? [CHECK_SAVED_EMAIL] : []),
                    ]
                      .map((sentence) => text(sentence))
                      .join('\n')
                  : formError
              }
            />
          </Revealed>
        )}
      </View>
      <GoogleWayIn busy={busy} onPress={() => void onGoogle()} />
      {help.modal}
    </AuthScaffold>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // The drawing leaves some room around the logo.
  wordmark: { marginLeft: -space[2.5] },
  form: { gap: space[5] },
});
