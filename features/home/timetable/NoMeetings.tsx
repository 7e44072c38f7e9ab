import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { Heading } from '@/presentation/Heading';
import { Icon } from '@/presentation/Icon';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { borderWidth, radius, space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { SkeletonGroup } from '@/screenkit/skeletons/SkeletonGroup';
import { ClassDayCardSkeleton } from '../day/ClassDayCard';

type NoMeetingsProps = {
  loading: boolean;
  calendarFailed: boolean;
  /** Reads the school calendar again. */
  onRetry: () => void;
  hasClasses: boolean;
  /** Why there is no school on the chosen day, as the teacher reads it. */
  closure: string | null;
};

/** Says why the chosen day shows no classes. */
export function NoMeetings(props: NoMeetingsProps) {
  const { loading, calendarFailed, onRetry, hasClasses, closure } = props;
  const { paint, text } = usePresentation();
  const router = useRouter();
  if (loading) {
    return (
      <SkeletonGroup label="Loading school calendar" style={styles.column}>
        <ClassDayCardSkeleton />
        <ClassDayCardSkeleton />
      </SkeletonGroup>
    );
  }
  if (calendarFailed) {
    return (
      <Announced urgent style={styles.column}>
        <Heading style={paint(homeType.group)}>{text("Couldn't load the school calendar")}</Heading>
        <Text style={paint(homeType.body)}>
          {text('Try again before checking which classes meet on this date.')}
        </Text>
        <Button label="Try Again" variant="secondary" onPress={onRetry} />
      </Announced>
    );
  }
  if (!hasClasses) {
    return (
      <EmptyState
        placement="compact"
        mascot="no-classes"
        title="No classes to schedule yet"
        body="Add a class with its meeting days and times. It will appear in your calendar."
        actionLabel="Add Class"
        onAction={() => router.push('/classes/new')}
      />
    );
  }
  if (closure !== null) {
    return (
      <View style={paint(styles.closed)}>
        <Icon name="date" color={color.textSecondary} />
        <View style={styles.closedTexts}>
          <Text style={paint(homeType.rowTitle)}>{text('No classes on this date')}</Text>
          <Text style={paint(homeType.body)}>{closure}</Text>
        </View>
      </View>
    );
  }
  return (
    <EmptyState
      placement="compact"
      illustration="class-schedule"
      title="No classes scheduled"
      body="Choose another date to see its class meetings."
    />
  );
}

const styles = StyleSheet.create({
  column: { gap: space[3] },
  closed: {
    flexDirection: 'row',
    gap: space[3],
    padding: space[4],
    borderWidth: borderWidth.default,
    borderStyle: 'dashed',
    borderColor: color.borderStrong,
    borderRadius: radius.xl,
  },
  closedTexts: { flex: 1, gap: space[0.5] },
});
