import { useRouter } from 'expo-router';
import { Text } from 'react-native';
import { TextLink } from '@/presentation/TextLink';
import { homeType } from '@/presentation/textStyles';
import { usePresentation } from '@/presentation/usePresentation';
import { AuthFootnote } from './AuthFootnote';
import { switchAuthDoor } from './authDoors';

type SignUpFootnoteProps = {
  /** An address that goes along to the sign-up. */
  email?: string;
  disabled: boolean;
};

/** Shows those who have no account the way to one. */
export function SignUpFootnote({ email, disabled }: SignUpFootnoteProps) {
  const router = useRouter();
  const { paint, text } = usePresentation();
  return (
    <AuthFootnote>
      <Text style={paint(homeType.body)}>{text('New to ELOM?')}</Text>
      <TextLink
        label="Create account"
        disabled={disabled}
        onPress={() => switchAuthDoor(router, '/sign-up', email)}
      />
    </AuthFootnote>
  );
}
