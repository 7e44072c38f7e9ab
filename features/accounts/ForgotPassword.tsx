import { isAuthRetryableFetchError } from '@supabase/supabase-js';
import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { backendClient, PASSWORD_RESET_URL } from '@/backend/client';
import { resetPasswordRequestSchema } from '@/domain/people/signIn';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { errorsByField } from '@/presentation/fields/errorsByField';
import { useTouchedErrors } from '@/presentation/fields/useTouchedErrors';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { Note } from '@/screenkit/notices/Note';
import { Revealed } from '@/screenkit/page/Revealed';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { AuthFootnote } from './kit/AuthFootnote';
import { AuthScaffold } from './kit/AuthScaffold';
import { backToLanding, backToSignIn } from './kit/authDoors';
import { EmailField } from './kit/EmailField';
import { useAuthHelp } from './kit/useAuthHelp';

const UNREACHABLE = 'Could not send the reset link. Check your connection and try again.';

async function sendResetLink(email: string): Promise<void> {
  const { error } = await backendClient().auth.resetPasswordForEmail(email, {
    redirectTo: PASSWORD_RESET_URL,
  });
  if (!error) return;
  if (error.status === 429) {
    throw new Error('Too many reset requests. Wait a moment and try again.');
  }
  // A failure without a status never reached the server.
  if (isAuthRetryableFetchError(error) && !error.status) throw new Error(UNREACHABLE);
  throw new Error('Could not send the reset link. Please try again.');
}

/** Mails a link for a new password. Nobody learns here who has an account. */
export function ForgotPassword() {
  const router = useRouter();
  const given = useLocalSearchParams<{ email?: string; returning?: string }>();
  const { paint, text } = usePresentation();
  const help = useAuthHelp('reset');
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const [email, setEmail] = useState(given.email ?? '');
  const { data, error } = resetPasswordRequestSchema.safeParse({ email });
  const { errors, leave, check } = useTouchedErrors({ email }, errorsByField(error));

  function back() {
    if (busy) return true;
    if (given.returning !== '1') backToSignIn(router, email);
    else if (router.canGoBack()) router.back();
    else backToLanding(router);
    return true;
  }
  useAndroidBack(back);

  async function submit() {
    clearFailure();
    if (check(['email']) || !data) return;
    await save(async () => {
      await sendResetLink(data.email);
      router.push({ pathname: '/check-email', params: { email: data.email, mode: 'reset' } });
    }, UNREACHABLE);
  }

  return (
    <>
      <AuthScaffold
        title="Reset Your"
        accent="Password"
        subtitle="Enter the email on your ELOM account and we will send you a reset link."
        onBack={back}
        backLabel="Back To Sign In"
        trailing={{ kind: 'help', label: 'Get Help Resetting Your Password', onPress: help.open }}
        busy={busy}
        footer={
          <Button
            label="Send Reset Link"
            variant="ink"
            loading={busy}
            onPress={() => void submit()}
          />
        }
        footnote={
          <AuthFootnote>
            <Text style={paint(homeType.body)}>{text('Remembered it?')}</Text>
            <TextLink label="Sign in" disabled={busy} onPress={back} />
          </AuthFootnote>
        }
      >
        <View style={styles.form}>
          <EmailField
            value={email}
            onChangeText={setEmail}
            onBlur={() => leave('email')}
            error={errors.email}
            editable={!busy}
            returnKeyType="go"
            onSubmitEditing={() => void submit()}
          />
          {failure && (
            <Revealed>
              <Announced>
                <Text style={paint(styles.failure)}>{failure}</Text>
              </Announced>
            </Revealed>
          )}
          <Note icon="privacy" title="Why we do not confirm the address">
            Saying whether an email is registered would let anyone check which teachers hold a ELOM
            account, and these accounts open students’ records. Check your inbox either way.
          </Note>
        </View>
      </AuthScaffold>
      {help.modal}
    </>
  );
}

const styles = StyleSheet.create({
  form: { gap: space[5] },
  failure: { ...homeType.bodyStrong, color: color.dangerText },
});
