import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Icon } from '@/presentation/Icon';
import { PressSurface } from '@/presentation/PressSurface';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { layout, radius, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { Revealed } from '@/screenkit/page/Revealed';
import { maskEmail } from './maskEmail';
import { OtpInput } from './OtpInput';
import type { SignUpFlow } from './useSignUp';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** A length of time in minutes and seconds. */
const shownTime = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

export function PinStep({ flow }: { flow: SignUpFlow }) {
  const { paint, text, format } = usePresentation();
  const { proof, busy } = flow;
  const { email } = flow.form.values;
  return (
    <View>
      <Text style={paint(styles.sentence)}>
        {text('Enter the one-time PIN (OTP) that we sent to')}
      </Text>
      <PressSurface
        role="button"
        aria-label={format('Change the email address, {0}', [email])}
        disabled={busy}
        onPress={flow.back}
        radius={radius.sm}
        containerStyle={styles.address}
        faceStyle={styles.addressFace}
      >
        <Text style={paint(styles.email)}>{maskEmail(email)}</Text>
        <Icon name="edit-inline" size="sm" color={color.textBrand} />
      </PressSurface>
      <OtpInput
        value={proof.pin}
        onChangeText={proof.enterPin}
        onComplete={(code) => void flow.verify(code)}
        error={proof.pinError ?? undefined}
        editable={!busy}
        useSystemKeyboard={false}
      />
      {proof.pinError && (
        // In large type it would stand behind the digit keys.
        <Revealed>
          <Announced style={styles.error}>
            <Text style={paint(styles.errorText)}>{text(proof.pinError)}</Text>
          </Announced>
          {proof.isUnanswered && (
            <View style={styles.again}>
              <TextLink
                label="Try Again"
                disabled={busy}
                onPress={() => void flow.verify(proof.pin)}
              />
            </View>
          )}
        </Revealed>
      )}
      <View style={styles.resend}>
        {proof.resendS > 0 ? (
          <Text style={paint(styles.countdown)}>
            {text('Resend in')} {shownTime(proof.resendS)}
          </Text>
        ) : (
          <TextLink label="Resend code" disabled={busy} onPress={() => void flow.sendCode()} />
        )}
      </View>
      <Text style={paint([homeType.body, styles.centred])}>
        {text('Can’t find the email? Check your spam folder.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  sentence: { ...typeface('sansRegular', 'base', 'normal'), color: color.textSecondary },
  address: { alignSelf: 'flex-start', marginBottom: space[2] },
  addressFace: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[2],
    minHeight: layout.touchTarget,
  },
  email: { ...typeface('sansBold', 'base', 'snug'), flexShrink: 1, color: color.textPrimary },
  error: { marginTop: space[3] },
  errorText: { ...typeface('sansSemibold', 'sm', 'normal'), color: color.dangerText },
  // In line with the text above, past the link's own margin.
  again: { alignSelf: 'flex-start', marginLeft: -space[1] },
  // As high as the link that takes the place of the time.
  resend: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: layout.touchTarget,
    marginTop: space[2],
  },
  countdown: {
    ...typeface('sansSemibold', 'sm', 'normal'),
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
    color: color.textSecondary,
  },
  centred: { textAlign: 'center' },
});
