import { useLocalSearchParams, useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { AuthScaffold } from './kit/AuthScaffold';
import { backToLanding, backToSignIn } from './kit/authDoors';
import { OutcomeBadge } from './recovery/OutcomeBadge';

const RESET = {
  title: 'Check Your',
  before: 'If an account exists for',
  nobody: 'that address',
  after: ', a link to set a new password is on its way. The link expires in five minutes.',
};

const CONFIRMATION = {
  title: 'Confirm Your',
  before: 'A confirmation link was sent to',
  nobody: 'your address',
  after: '. Open it to finish setting up your account, then sign in.',
};

/** Says that a link is on its way. */
export function CheckEmail() {
  const router = useRouter();
  const { email, mode } = useLocalSearchParams<{ email?: string; mode?: string }>();
  const { paint, text } = usePresentation();
  const { title, before, nobody, after } = mode === 'reset' ? RESET : CONFIRMATION;

  function back() {
    if (router.canGoBack()) router.back();
    else backToLanding(router);
    return true;
  }
  useAndroidBack(back);

  return (
    <AuthScaffold
      title={title}
      accent="Email"
      subtitle={
        <Text>
          {text(before)} <Text style={styles.address}>{email || text(nobody)}</Text>
          {text(after)}
        </Text>
      }
      onBack={back}
      footer={
        <Button label="Back To Sign In" variant="ink" onPress={() => backToSignIn(router, email)} />
      }
    >
      <View style={styles.body}>
        <OutcomeBadge icon="email-sent" />
        <Text style={paint([homeType.body, styles.hint])}>
          {text('Can’t find it? Check your spam folder.')}
        </Text>
      </View>
    </AuthScaffold>
  );
}

const styles = StyleSheet.create({
  address: typeface('sansSemibold', 'base', 'normal'),
  body: { alignItems: 'center', gap: space[5], paddingTop: space[6] },
  hint: { textAlign: 'center' },
});
