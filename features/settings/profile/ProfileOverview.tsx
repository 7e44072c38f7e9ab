import { StyleSheet, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { SettingsGroup } from '@/presentation/settings/SettingsRows';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useTeacherClasses } from '@/records/classes/useTeacherClasses';
import { Callout } from '@/screenkit/notices/Callout';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { ProfileStat } from './ProfileStat';

type ProfileOverviewProps = { teacherId: string | null; workspaceName: string };

/** How much the teacher teaches in the workspace and the school year in view. */
export function ProfileOverview({ teacherId, workspaceName }: ProfileOverviewProps) {
  const { format } = usePresentation();
  const { cards, studentCount, schoolYearLabel, loading, error, retry } = useTeacherClasses(
    teacherId,
    null,
    { reportErrors: false },
  );
  const place = [workspaceName, schoolYearLabel && format('S.Y. {0}', [schoolYearLabel])];

  return (
    <View style={styles.overview}>
      <SettingsGroup label="Teaching overview" description={place.filter(Boolean).join('\n')} />
      {error ? (
        <Callout
          tone="danger"
          title="Your classes could not be read"
          action={<Button label="Try Again" variant="neutral" size="md" onPress={retry} />}
        >
          They are still saved on this phone. Try again in a moment.
        </Callout>
      ) : (
        <SkeletonGroup label="Loading teaching overview" loading={loading} style={styles.tiles}>
          <ProfileStat
            icon="classes"
            label="Active classes"
            value={cards.length}
            loading={loading}
          />
          <ProfileStat icon="roster" label="Students" value={studentCount} loading={loading} />
        </SkeletonGroup>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  overview: { gap: space[4] },
  tiles: { flexDirection: 'row', gap: space[3] },
});
