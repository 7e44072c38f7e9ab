import { Text } from 'react-native';
import { Button } from '@/presentation/Button';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { usePresentation } from '@/presentation/usePresentation';
import { AuthFootnote } from '../kit/AuthFootnote';
import { NumberPad } from './NumberPad';
import type { SignUpFlow } from './useSignUp';

/**
 * What stands below a step: the way on, or the keys for the PIN. The workplace's cards lead on
 * themselves.
 */
export function stepFooter(flow: SignUpFlow) {
  const { step, variant, busy, proof } = flow;
  const button = (label: string, goOn: () => unknown) => (
    <Button label={label} variant="ink" loading={busy} onPress={() => void goOn()} />
  );
  switch (step) {
    case 'EMAIL':
      return button('Continue', flow.sendCode);
    case 'OTP':
      return (
        <NumberPad
          disabled={busy}
          onPress={flow.addDigit}
          onBackspace={() => proof.enterPin(proof.pin.slice(0, -1))}
        />
      );
    case 'PASSWORD':
      if (variant !== 'google') return button('Confirm Password', flow.goOn);
      return (
        <>
          {button('Set Password', flow.goOn)}
          <AuthFootnote>
            <TextLink label="Skip for now" disabled={busy} onPress={flow.skipPassword} />
          </AuthFootnote>
        </>
      );
    case 'PERSONAL':
      return button('Save Profile', flow.goOn);
    case 'WORKPLACE':
      return undefined;
    case 'JOIN_CODE':
      return button('Join School', flow.goOn);
    case 'LEGAL':
      return button('Agree & Continue', flow.agree);
  }
}

type SignInFootnoteProps = { disabled: boolean; onPress: () => void };

export function SignInFootnote({ disabled, onPress }: SignInFootnoteProps) {
  const { paint, text } = usePresentation();
  return (
    <AuthFootnote>
      <Text style={paint(homeType.body)}>{text('Already have an account?')}</Text>
      <TextLink label="Sign in" disabled={disabled} onPress={onPress} />
    </AuthFootnote>
  );
}
