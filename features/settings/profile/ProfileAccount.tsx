import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { SettingsRows } from '@/presentation/settings/SettingsRows';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ProfileLink } from './ProfileLink';

type ProfileAccountProps = {
  email: string | null;
  /** An English text to translate, as the date. */
  signInWith: string;
  memberSince: string | null;
  onEdit: () => void;
};

export function ProfileAccount({ email, signInWith, memberSince, onEdit }: ProfileAccountProps) {
  const { paint, text, format } = usePresentation();
  const router = useRouter();
  return (
    <View style={styles.account}>
      <SettingsRows label="Account">
        <ProfileLink
          icon="person"
          label="Personal details"
          detail={text('Name, nickname and birth date')}
          onPress={onEdit}
        />
        <ProfileLink
          icon="email"
          label="Email address"
          detail={email ?? text('Not added')}
          onPress={() => router.push('/email-address')}
        />
        <ProfileLink
          icon="account-security"
          label="Login & Security"
          detail={text(signInWith)}
          onPress={() => router.push('/login-security')}
        />
      </SettingsRows>
      {memberSince && (
        <Text style={paint([homeType.meta, styles.since])}>
          {format('Member since {0}', [memberSince])}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  account: { gap: space[4] },
  since: { textAlign: 'center' },
});
