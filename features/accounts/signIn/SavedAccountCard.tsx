import { StyleSheet, Text, View } from 'react-native';
import type { SavedAccount } from '@/backend/accounts/savedAccount';
import { Figure } from '@/presentation/Figure';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { Card } from '@/screenkit/cards/Card';

/** The account that the password is asked for. */
export function SavedAccountCard({ account }: { account: SavedAccount }) {
  const { paint, format } = usePresentation();
  const { name, email, avatarUri } = account;
  const displayName = name || email;
  return (
    <Figure label={format('Signing in as {0}, {1}.', [displayName, email])}>
      <Card style={styles.row}>
        <TeacherAvatar name={displayName} uri={avatarUri} size={space[12]} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={paint(homeType.rowTitle)}>
            {displayName}
          </Text>
          {name ? (
            <Text numberOfLines={1} style={paint(homeType.meta)}>
              {email}
            </Text>
          ) : null}
        </View>
      </Card>
    </Figure>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space[3] },
  texts: { flex: 1, gap: space[0.5] },
});
