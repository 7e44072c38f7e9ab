import { StyleSheet, View } from 'react-native';
import { PASSWORD_POLICY_HINT } from '@/domain/people/password';
import { PasswordField } from '@/presentation/fields/PasswordField';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { PasswordStrength } from './PasswordStrength';
import type { SignUpFlow } from './useSignUp';

export function PasswordStep({ flow }: { flow: SignUpFlow }) {
  const { text } = usePresentation();
  const { form, busy } = flow;
  return (
    <View style={styles.fields}>
      <ErrorSpot spots={form.spots} field="password">
        <PasswordField
          {...form.field('password', 'confirmPassword')}
          label="Password"
          hint={PASSWORD_POLICY_HINT}
          placeholder={text('Create a password')}
          editable={!busy}
          autoComplete="new-password"
        />
      </ErrorSpot>
      <PasswordStrength compact value={form.values.password} />
      <ErrorSpot spots={form.spots} field="confirmPassword">
        <PasswordField
          {...form.field('confirmPassword')}
          label="Confirm Password"
          placeholder={text('Enter the password again')}
          editable={!busy}
          autoComplete="new-password"
          returnKeyType="go"
          onSubmitEditing={() => void flow.goOn()}
        />
      </ErrorSpot>
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: space[5] } });
