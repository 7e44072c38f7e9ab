import { useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { PasswordField } from '@/presentation/fields/PasswordField';
import { useKept } from '@/presentation/sheet/useKept';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { AlertModal } from '@/screenkit/questions/AlertModal';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { useToast } from '@/shell/toasts/toastStore';
import { SecurityIntro } from './security/SecurityIntro';
import { type PasswordFieldName, useNewPassword } from './security/useNewPassword';
import { PasswordStrength } from './signUp/PasswordStrength';

const CHANGE = {
  title: 'Change Password',
  intro:
    'Use a password you do not use anywhere else. You will use it the next time you sign in with your email.',
  passwordLabel: 'New Password',
  note: 'Changing your password signs you out on your other devices. They keep any changes not yet synced, and need the new password to sign in again.',
};

const FIRST: typeof CHANGE = {
  title: 'Set Password',
  intro:
    'Your account opens with Google today. A password gives you a second way in, for when that account is unavailable.',
  passwordLabel: 'Password',
  note: 'Setting a password does not remove Google sign-in. You will be able to use either.',
};

/** Gives a Google account its first password, or any account another one. */
export function SetPassword() {
  const { text } = usePresentation();
  const toast = useToast();
  const back = useBackOr('/login-security');
  const form = useNewPassword((isChange) => {
    toast(isChange ? 'Password changed.' : 'Password set.', 'success');
    allowExit();
    back();
  });
  const { isChange, busy, failure } = form;
  const { allowExit } = useUnsavedChanges(false, busy);
  const shownFailure = useKept(failure);
  const passwordInput = useRef<TextInput>(null);
  const confirmInput = useRef<TextInput>(null);
  const copy = isChange ? CHANGE : FIRST;

  const field = (name: PasswordFieldName) => ({
    value: form.values[name],
    onChangeText: (typed: string) => form.type(name, typed),
    error: form.errorOf(name),
    editable: !busy,
  });

  return (
    <Screen
      header={<ScreenHeader title={text(copy.title)} onBack={back} backLabel="Back To Settings" />}
      footer={
        <Button
          label={copy.title}
          variant="ink"
          loading={busy}
          onPress={() => void form.submit()}
        />
      }
    >
      <View style={styles.page}>
        <Card>
          <SecurityIntro description={copy.intro} />
        </Card>
        {isChange && (
          <ErrorSpot spots={form.spots} field="current">
            <PasswordField
              {...field('current')}
              label="Current Password"
              placeholder={text('Enter your current password')}
              autoComplete="current-password"
              next={passwordInput}
            />
          </ErrorSpot>
        )}
        <View style={styles.password}>
          <ErrorSpot spots={form.spots} field="password">
            <PasswordField
              {...field('password')}
              ref={passwordInput}
              label={copy.passwordLabel}
              placeholder={text('Create a password')}
              autoComplete="new-password"
              onBlur={() => form.leave('password')}
              next={confirmInput}
            />
          </ErrorSpot>
          <PasswordStrength value={form.values.password} />
        </View>
        <ErrorSpot spots={form.spots} field="confirm">
          <PasswordField
            {...field('confirm')}
            ref={confirmInput}
            label="Confirm Password"
            placeholder={text('Type it again')}
            autoComplete="new-password"
            onBlur={() => form.leave('confirm')}
            returnKeyType="go"
            onSubmitEditing={() => void form.submit()}
          />
        </ErrorSpot>
        <Note>{copy.note}</Note>
      </View>
      <AlertModal
        visible={failure !== null}
        tone="danger"
        title="We could not save that"
        message={shownFailure ?? ''}
        primaryLabel="Try Again"
        onPrimary={form.clearFailure}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: space[5] }, password: { gap: space[4] } });
