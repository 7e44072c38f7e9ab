import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { color } from '@/presentation/tokens/colours';
import { field } from '@/presentation/tokens/field';
import { radius, shadow, space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { Caret } from './Caret';

export const OTP_LENGTH = 6;

const PLACES = Array.from({ length: OTP_LENGTH }, (_, place) => place);

type OtpInputProps = {
  /** The digits so far. */
  value: string;
  onChangeText: (digits: string) => void;
  /** Gets the code when its last digit was typed, pasted or filled in. */
  onComplete?: (code: string) => void;
  /** An English text, translated when it is drawn. */
  error?: string;
  editable?: boolean;
  autoFocus?: boolean;
  /** False where the screen has digit keys of its own. */
  useSystemKeyboard?: boolean;
};

/** The boxes of a one-time PIN. To the phone and to a screen reader they are a single field. */
export function OtpInput({
  value,
  onChangeText,
  onComplete,
  error,
  editable = true,
  autoFocus = true,
  useSystemKeyboard = true,
}: OtpInputProps) {
  const { paint, text } = usePresentation();
  const input = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);
  const next = Math.min(value.length, OTP_LENGTH - 1);
  const isActive = editable && (focused || !useSystemKeyboard);

  function enter(typed: string) {
    const digits = typed.replace(/\D/g, '').slice(0, OTP_LENGTH);
    onChangeText(digits);
    if (digits.length === OTP_LENGTH) onComplete?.(digits);
  }

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => input.current?.focus()}
      style={[styles.row, !editable && styles.locked]}
    >
      {PLACES.map((index) => {
        const isNext = isActive && index === next;
        return (
          <View key={index} aria-hidden style={styles.place}>
            {(error || isNext) && <View style={paint(error ? styles.errorRing : styles.ring)} />}
            <View style={paint([styles.box, isNext && styles.active, error && styles.wrong])}>
              {isNext && !value[index] ? (
                <Caret />
              ) : (
                <Text maxFontSizeMultiplier={1.4} style={paint(styles.digit)}>
                  {value[index] ?? ''}
                </Text>
              )}
            </View>
          </View>
        );
      })}
      <TextInput
        ref={input}
        aria-label={text('6-digit verification code')}
        accessibilityHint={text(error || 'Enter the code from your email')}
        value={value}
        onChangeText={enter}
        editable={editable}
        autoFocus={autoFocus}
        showSoftInputOnFocus={useSystemKeyboard}
        keyboardType="number-pad"
        maxLength={OTP_LENGTH}
        textContentType="oneTimeCode"
        autoComplete="sms-otp"
        caretHidden
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.input}
      />
    </Pressable>
  );
}

const ring = {
  position: 'absolute',
  inset: -field.ringWidth,
  borderWidth: field.ringWidth,
  borderRadius: radius.lg + field.ringWidth,
} as const;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space[2.5] },
  locked: { opacity: 0.5 },
  place: { flex: 1 },
  ring: { ...ring, borderColor: field.color.ring },
  errorRing: { ...ring, borderColor: field.color.ringError },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: field.height,
    borderRadius: radius.lg,
    borderWidth: field.borderWidth,
    borderColor: field.color.border,
    backgroundColor: field.color.fill,
    boxShadow: shadow.card,
  },
  active: { borderColor: field.color.borderFocus },
  wrong: { borderColor: field.color.borderError },
  digit: {
    ...typeface('displayBold', 'xl', 'display'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
  input: { ...StyleSheet.absoluteFill, opacity: 0 },
});
