/*
 * Chooses what to show when the page has no figures: a skeleton, a read failure, or one of two
 * empty states. The caller passes the plain state and a retry, and the first case that holds wins.
 * The last case, no classes yet, is what remains when nothing else applies.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Announced } from '@/presentation/Announced';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { goToTab } from '@/screenkit/page/goToTab';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';

type NoReportsProps = {
  loading: boolean;
  hasFailed: boolean;
  hasWorkspace: boolean;
  onRetry: () => void;
};

/** Stands in place of the figures when there are none to show. */
export function NoReports({ loading, hasFailed, hasWorkspace, onRetry }: NoReportsProps) {
  // Loading comes first, so neither a failure nor an empty state is shown while a read is still
  // under way.
  if (loading) return <SkeletonList variant="report" count={3} label="Loading your reports" />;
  if (hasFailed) return <ReadFailure onRetry={onRetry} />;
  // Without a workspace there is nothing to add a class to, so this state offers no button and
  // points to the menu instead.
  if (!hasWorkspace) {
    return (
      <EmptyState
        illustration="reports"
        title="Choose a workspace to view reports"
        body="Open Menu and choose a workspace you can access. Its saved classes and records will appear here."
      />
    );
  }
  return (
    <EmptyState
      illustration="reports"
      title="Your reports start with a class"
      body="Reports use attendance and grades saved in this school year. Open Classes to view your assignments or add a personal class."
      actionLabel="Open Classes"
      onAction={() => goToTab('/classes')}
    />
  );
}

/**
 * Only the title sits inside the urgent announcement; the explanation and the button are left out
 * of it.
 */
function ReadFailure({ onRetry }: { onRetry: () => void }) {
  const { paint, text } = usePresentation();
  return (
    <Card style={styles.failure}>
      <Announced urgent>
        <Text style={paint(homeType.rowTitle)}>{text('Could not read these reports')}</Text>
      </Announced>
      <Text style={paint(homeType.body)}>
        {text(
          'ELOM could not read the saved records for this view. Try again; no records have been changed.',
        )}
      </Text>
      <View style={styles.retry}>
        <Button label="Try Again" variant="ink" size="md" onPress={onRetry} />
      </View>
    </Card>
  );
}

/**
 * flex-start keeps the button at its own width instead of stretching it over the card.
 */
const styles = StyleSheet.create({
  failure: { gap: space[3] },
  retry: { alignSelf: 'flex-start' },
});
