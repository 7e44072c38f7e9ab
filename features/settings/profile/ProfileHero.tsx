import { StyleSheet, Text, View } from 'react-native';
import { Heading } from '@/presentation/Heading';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { ProfilePhoto } from './ProfilePhoto';

type ProfileHeroProps = {
  name: string;
  /** The name without title and nickname, whose initials stand in for a photo. */
  plainName: string;
  email: string | null;
  role: string;
  photo: string | null;
};

/** Who the teacher is. */
export function ProfileHero({ name, plainName, email, role, photo }: ProfileHeroProps) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.hero}>
      <ProfilePhoto name={plainName} uri={photo} />
      <Heading style={paint(styles.name)}>{name}</Heading>
      <View style={styles.facts}>
        {email && <Fact icon="email" value={email} selectable />}
        <Fact icon="teacher" value={text(role)} />
      </View>
    </View>
  );
}

function Fact({
  icon,
  value,
  selectable,
}: {
  icon: IconName;
  value: string;
  selectable?: boolean;
}) {
  const { paint } = usePresentation();
  return (
    <View style={styles.fact}>
      <Icon name={icon} size="sm" color={color.textSecondary} />
      <Text selectable={selectable} style={paint([homeType.meta, styles.value])}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: space[3] },
  name: {
    ...typeface('displayBold', 'xl', 'display'),
    textAlign: 'center',
    color: color.textPrimary,
  },
  facts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: space[4],
    rowGap: space[1],
  },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space[1.5], maxWidth: '100%' },
  value: { flexShrink: 1 },
});
