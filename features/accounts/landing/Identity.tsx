import { StyleSheet, Text, View } from 'react-native';
import type { SavedAccount } from '@/backend/accounts/savedAccount';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { fontSize, tracking, typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { PhotoAvatar } from '@/screenkit/avatars/PhotoAvatar';

/** Whom the screen greets. */
export function Identity({ account }: { account: SavedAccount | null }) {
  const { paint, text } = usePresentation();
  const name = account?.greeting || account?.name;
  return (
    <View style={styles.block}>
      {account && (
        <View aria-hidden style={styles.avatar}>
          <PhotoAvatar
            name={account.name || account.email}
            uri={account.avatarUri}
            size={space[20]}
          />
        </View>
      )}
      <Text role="heading" style={paint(name ? styles.welcome : styles.name)}>
        {text(name ? 'Welcome back,' : 'Welcome back.')}
      </Text>
      {name ? <Text style={paint(styles.name)}>{name}</Text> : null}
      <Text selectable={account !== null} style={paint(styles.email)}>
        {account?.email ?? text('Sign in to continue.')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingTop: space[6] },
  avatar: { marginBottom: space[4] },
  welcome: {
    ...typeface('displaySemibold', 'lg', 'display'),
    textAlign: 'center',
    color: color.textSecondary,
  },
  name: {
    ...typeface('displayBold', '2xl', 'display'),
    letterSpacing: fontSize['2xl'] * tracking.tight,
    textAlign: 'center',
    color: color.textPrimary,
  },
  email: {
    ...typeface('sansRegular', 'base', 'normal'),
    marginTop: space[1],
    textAlign: 'center',
    color: color.textSecondary,
  },
});
