import {
  isAuthApiError,
  isAuthRetryableFetchError,
  type SupabaseClient,
} from '@supabase/supabase-js';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PASSWORD_POLICY_HINT, passwordSchema } from '@/domain/people/password';
import { Button } from '@/presentation/Button';
import { PasswordField } from '@/presentation/fields/PasswordField';
import { useTouchedErrors } from '@/presentation/fields/useTouchedErrors';
import { useKept } from '@/presentation/sheet/useKept';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useSaving } from '@/screenkit/forms/useSaving';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { useToast } from '@/shell/toasts/toastStore';
import { AuthScaffold } from '../kit/AuthScaffold';
import { friendlyAuthError, TRY_AGAIN } from '../service/friendlyAuthError';
import { PasswordStrength } from '../signUp/PasswordStrength';

type NewPasswordFormProps = {
  /** The client that the mailed link has signed in. */
  client: SupabaseClient;
  /** Both end the session first. */
  onCancel: () => Promise<void>;
  onUpdated: () => Promise<void>;
};

export function NewPasswordForm({ client, onCancel, onUpdated }: NewPasswordFormProps) {
  const { text } = usePresentation();
  const toast = useToast();
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const shownFailure = useKept(failure);
  const [password, setPassword] = useState('');
  const problem = passwordSchema.safeParse(password).error?.issues[0]?.message;
  const { errors, leave, check } = useTouchedErrors({ password }, { password: problem });
  /** A password that may have been set, though no answer came. */
  const unanswered = useRef<string | null>(null);

  async function update() {
    const { error } = await client.auth.updateUser({
      password,
      // Whoever came by Google alone has one from now on.
      data: { has_password: true },
    });
    const isSet =
      !error ||
      (unanswered.current === password && isAuthApiError(error) && error.code === 'same_password');
    if (isSet) return onUpdated();
    if (isAuthRetryableFetchError(error)) unanswered.current = password;
    throw new Error(friendlyAuthError(error).message);
  }

  async function submit() {
    if (check(['password'])) return;
    await save(update, TRY_AGAIN);
  }

  return (
    <>
      <AuthScaffold
        title="Set a New"
        accent="Password"
        subtitle="Choose something you have not used on ELOM before."
        busy={busy}
        onBack={() => void save(onCancel, 'Could not go back. Please try again.')}
        backLabel="Cancel Password Change"
        trailing={{
          kind: 'help',
          label: 'Get Help Resetting Your Password',
          onPress: () =>
            toast('Links expire and work once. If yours failed, request a new one.', 'neutral'),
        }}
      >
        <View style={styles.form}>
          <PasswordField
            label="New Password"
            hint={PASSWORD_POLICY_HINT}
            placeholder={text('Enter a new password')}
            value={password}
            onChangeText={setPassword}
            onBlur={() => leave('password')}
            error={errors.password}
            editable={!busy}
            autoComplete="new-password"
            returnKeyType="go"
            onSubmitEditing={() => void submit()}
          />
          <PasswordStrength compact value={password} />
          <Button
            label="Update Password"
            variant="ink"
            loading={busy}
            onPress={() => void submit()}
          />
        </View>
      </AuthScaffold>
      <AlertModal
        visible={failure !== null}
        tone="danger"
        title="We could not update the password"
        message={shownFailure ?? ''}
        primaryLabel="Try Again"
        onPrimary={clearFailure}
      />
    </>
  );
}

const styles = StyleSheet.create({ form: { gap: space[5] } });
