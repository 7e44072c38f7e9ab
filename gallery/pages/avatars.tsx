import { ScrollView, StyleSheet, View } from 'react-native';
import { useStudentAvatars } from '@/backend/avatars/studentAvatarStore';
import { AVATAR_WALLS } from '@/domain/people/studentAvatar';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { GeneratedAvatar } from '@/screenkit/avatars/GeneratedAvatar';
import { InitialsAvatar } from '@/screenkit/avatars/InitialsAvatar';
import { PhotoAvatar } from '@/screenkit/avatars/PhotoAvatar';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { TintedAvatar } from '@/screenkit/avatars/TintedAvatar';

const NAMES = ['Reyes, Ana', 'Juan dela Cruz', 'Bravo, Alpha', 'Ñora Ibañez', '7-Einstein', ''];
const LEARNERS = AVATAR_WALLS.map((wall, index) => ({
  id: `learner-${index}`,
  look: JSON.stringify({
    version: 1,
    style: 'personas',
    seed: `5f0c9a1e-8f3b-4f0e-9a55-00000000000${index}`,
    wall,
  }),
}));
useStudentAvatars.setState({ configs: new Map(LEARNERS.map(({ id, look }) => [id, look])) });

const PHOTO =
  'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 2"%3E%3Cpath fill="%2343b97f" d="M0 0h2v2H0z"/%3E%3Ccircle cx="1" cy="1" r=".5" fill="%23fff"/%3E%3C/svg%3E';

/** Learners, teachers and schools. */
export default function Avatars() {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.row}>
        {NAMES.map((name) => (
          <InitialsAvatar key={name} name={name} />
        ))}
      </View>
      <View style={styles.row}>
        {LEARNERS.map(({ id }) => (
          <TintedAvatar key={id} studentId={id} name="Reyes, Ana" size={48} />
        ))}
      </View>
      <View style={styles.row}>
        {['a', 'b', 'c', 'd'].map((id) => (
          <TintedAvatar key={id} studentId={id} name="Reyes, Ana" size={48} />
        ))}
        <TintedAvatar
          name="Reyes, Ana"
          size={48}
          backgroundColor={color.warningBg}
          color={color.warningText}
        />
      </View>
      <View style={styles.row}>
        <TeacherAvatar name="Maria Santos" uri={PHOTO} />
        <TeacherAvatar name="Maria Santos" />
        <PhotoAvatar name="Maria Santos" uri={PHOTO} size={64} />
        <PhotoAvatar name="Maria Santos" uri="/missing.png" size={64} ringed />
      </View>
      <View style={styles.row}>
        {['school-1', 'school-2', 'school-3'].map((id) => (
          <GeneratedAvatar key={id} name="" seed={id} style="shapes" size={48} square />
        ))}
        <GeneratedAvatar name="" seed="school-1" style="identicon" size={48} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5], padding: space[5] },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space[3] },
});
