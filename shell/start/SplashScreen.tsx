import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { SplashDots } from './SplashDots';

const LOGO = require('@/assets/icons/elom-logo-light.png');
const LOGO_SIZE = 200;

/** Covers the app while it starts and while an account's records are opened. */
export function SplashScreen() {
  const { paint, text } = usePresentation();
  const { bottom } = useSafeAreaInsets();
  return (
    <View accessible aria-busy aria-label={text('ELOM is starting')} style={paint(styles.screen)}>
      <Image source={LOGO} resizeMode="contain" style={styles.logo} />
      <SplashDots />
      <Text style={[paint(styles.tagline), { bottom: bottom + space[8] }]}>
        {text('Enter · Log · Organize · Monitor')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.surfacePage,
  },
  logo: { width: LOGO_SIZE, height: LOGO_SIZE },
  tagline: {
    ...typeface('displayBold', '2xs', 'normal'),
    position: 'absolute',
    left: space[4],
    right: space[4],
    textAlign: 'center',
    textTransform: 'uppercase',
    letterSpacing: fontSize['2xs'] * tracking.widest,
    color: color.textSecondary,
  },
});
