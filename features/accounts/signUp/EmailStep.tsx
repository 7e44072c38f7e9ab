import { View } from 'react-native';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { GoogleWayIn } from '../google/GoogleWayIn';
import { EmailField } from '../kit/EmailField';
import type { SignUpFlow } from './useSignUp';

export function EmailStep({ flow }: { flow: SignUpFlow }) {
  const { form, busy } = flow;
  return (
    <View>
      <ErrorSpot spots={form.spots} field="email">
        <EmailField
          {...form.field('email')}
          editable={!busy}
          returnKeyType="go"
          onSubmitEditing={() => void flow.sendCode()}
        />
      </ErrorSpot>
      <GoogleWayIn busy={busy} onPress={() => void flow.continueWithGoogle()} />
    </View>
  );
}
