import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { Revealed } from '@/screenkit/page/Revealed';
import { GoogleWayIn } from '../google/GoogleWayIn';
import { EmailField } from '../kit/EmailField';
import type { SignUpFlow } from './useSignUp';

export function EmailStep({ flow }: { flow: SignUpFlow }) {
  const { form, busy, proof } = flow;
  return (
    <View>
      <ErrorSpot spots={form.spots} field="email">
        <EmailField
          {...form.field('email')}
          editable={!busy}
          returnKeyType="go"
          onSubmitEditing={() => proof.waitS === 0 && void flow.sendCode()}
        />
      </ErrorSpot>
      {proof.waitS > 0 && (
        <Revealed>
          <WaitHint seconds={proof.waitS} />
        </Revealed>
      )}
      <GoogleWayIn busy={busy} onPress={() => void flow.continueWithGoogle()} />
    </View>
  );
}

/** Counts down by sight alone: aloud, it would talk without a pause. */
function WaitHint({ seconds }: { seconds: number }) {
  const { paint, text } = usePresentation();
  const [secondsAtFirst] = useState(seconds);
  const sentence = (left: number) =>
    `${text('For security, you can ask for another code in')} ${left} ${text('seconds.')}`;
  return (
    <Announced accessible aria-label={sentence(secondsAtFirst)} style={styles.wait}>
      <Text style={paint(homeType.body)}>{sentence(seconds)}</Text>
    </Announced>
  );
}

const styles = StyleSheet.create({ wait: { marginTop: space[3] } });
