import { StyleSheet, Text, View } from 'react-native';
import type { TeacherIdentity } from '@/backend/session/teacherIdentity';
import { Icon, type IconName } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color, tones } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { TeacherAvatar } from '@/screenkit/avatars/TeacherAvatar';
import { CardSurface } from '@/screenkit/cards/CardSurface';

type WaitingWorkCardProps = {
  teacher: TeacherIdentity;
  /** How many changes the server doesn't have; none while that is not known. */
  unsent: number | null;
};

/** Whose records are on the phone, and how much of them waits. */
export function WaitingWorkCard({ teacher: { name, email, uri }, unsent }: WaitingWorkCardProps) {
  const { paint, format } = usePresentation();
  const { icon, text: ink, bg, sentence } = stripOf(unsent);
  return (
    <CardSurface>
      <View style={styles.teacher}>
        <TeacherAvatar name={name} uri={uri} size={space[12]} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={paint(homeType.rowTitle)}>
            {name}
          </Text>
          {email && (
            <Text numberOfLines={1} style={paint(homeType.meta)}>
              {email}
            </Text>
          )}
        </View>
      </View>
      <View style={paint([styles.strip, { backgroundColor: bg }])}>
        <Icon name={icon} color={ink} />
        <Text style={paint([homeType.bodyStrong, styles.sentence])}>
          {format(sentence, [unsent])}
        </Text>
      </View>
    </CardSurface>
  );
}

type Strip = { icon: IconName; text: string; bg: string; sentence: string };

function stripOf(unsent: number | null): Strip {
  if (unsent === null) {
    return {
      icon: 'offline-data',
      ...tones.info,
      sentence: 'Checking…',
    };
  }
  if (unsent === 0) {
    return {
      icon: 'synced',
      ...tones.success,
      sentence: 'Nothing is waiting to send.',
    };
  }
  return {
    icon: 'sync-pending',
    ...tones.warning,
    sentence:
      unsent === 1
        ? '{0} change is saved on this phone and syncs after you sign in.'
        : '{0} changes are saved on this phone and sync after you sign in.',
  };
}

const styles = StyleSheet.create({
  teacher: { flexDirection: 'row', alignItems: 'center', gap: space[3], padding: space[4] },
  texts: { flex: 1, gap: space[0.5] },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space[3],
    paddingHorizontal: space[4],
    paddingVertical: space[3],
  },
  sentence: { flex: 1, color: color.textPrimary },
});
