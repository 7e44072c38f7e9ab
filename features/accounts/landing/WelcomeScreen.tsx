import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FittingText } from '@/platform/views/fittingText';
import { useWindowSize } from '@/platform/window';
import { Button } from '@/presentation/Button';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { AuthTitle } from '../kit/AuthTitle';
import { AUTH_INSET } from '../kit/authInset';
import { BrandWordmark } from '../kit/BrandWordmark';
import { ArtStage } from './ArtStage';
import { LegalLine } from './LegalLine';
import { LARGEST_TYPE_SIZE } from './largestTypeSize';

const WORDMARK = { share: 0.48, largest: space[32] + space[16] + space[2] };

/** Greets a teacher on a phone that knows no account yet. */
export function WelcomeScreen() {
  const router = useRouter();
  const { paint, text } = usePresentation();
  const { width } = useWindowSize();
  const { top, bottom } = useSafeAreaInsets();
  const tagline = ['Enter', 'Log', 'Organize', 'Monitor'].map((word) => text(word)).join('  •  ');

  return (
    <ScrollView
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      style={paint(styles.page)}
      contentContainerStyle={[
        styles.content,
        { paddingTop: top + space[6], paddingBottom: bottom + space[4] },
      ]}
    >
      <View
        accessible
        role="heading"
        aria-level={2}
        aria-label={text('ELOM. Enter, Log, Organize, and Monitor.')}
        style={styles.brand}
      >
        <BrandWordmark width={Math.min(WORDMARK.share * width, WORDMARK.largest)} />
        <FittingText
          aria-hidden
          leastScale={0.7}
          maxFontSizeMultiplier={LARGEST_TYPE_SIZE}
          style={paint(styles.tagline)}
        >
          {tagline}
        </FittingText>
      </View>
      <ArtStage />
      <View style={styles.copy}>
        <AuthTitle align="center" title="Keep every class" accent={unbroken(text('on track.'))} />
        <Text style={paint(styles.body)}>
          {text('Take attendance, record grades, and track student progress from your phone.')}
        </Text>
      </View>
      <View style={styles.buttons}>
        <Button label="Create Account" variant="ink" onPress={() => router.push('/sign-up')} />
        <Button
          label="Sign In"
          variant="secondary"
          weight="semibold"
          onPress={() => router.push('/sign-in')}
        />
      </View>
      <LegalLine />
    </ScrollView>
  );
}

/** Keeps the words on one line. */
const unbroken = (words: string) => words.replaceAll(' ', '\u00a0');

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surfacePage },
  content: { flexGrow: 1, paddingHorizontal: AUTH_INSET },
  brand: { alignItems: 'center', gap: space[2] },
  tagline: {
    ...typeface('sansSemibold', 'sm', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
  copy: { gap: space[2], marginTop: space[4] },
  body: {
    ...typeface('sansRegular', 'base', 'normal'),
    textAlign: 'center',
    color: color.textSecondary,
  },
  buttons: { gap: space[3], marginTop: space[6] },
});
