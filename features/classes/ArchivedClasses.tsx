import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceQuery } from '@/records/workspaces/useWorkspaceQuery';
import { GroupHeader } from '@/screenkit/cards/GroupHeader';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { ArchivedClassItem } from './archive/ArchivedClassItem';
import { type ArchivedClassCard, readArchivedClasses } from './archive/readArchivedClasses';
import { useArchiveClass } from './page/useArchiveClass';

const NO_CLASSES: ArchivedClassCard[] = [];

/** The archived classes of the workspace, each with the way to its records. */
export function ArchivedClasses() {
  const { text } = usePresentation();
  const back = useBackOr('/classes');
  const { data, loading, error, retry } = useWorkspaceQuery({
    name: 'archived-classes',
    tables: ['classes', 'subjects', 'sections', 'school_memberships'],
    read: readArchivedClasses,
    initial: NO_CLASSES,
  });

  // Held by the page: the card of a restored class goes.
  const [restoredId, setRestoredId] = useState('');
  const archive = useArchiveClass(restoredId);

  return (
    <Screen header={<ScreenHeader title={text('Archived Classes')} onBack={back} />}>
      {loading ? (
        <SkeletonList variant="report" count={3} label="Loading archived classes" />
      ) : error !== null ? (
        <EmptyState
          placement="screen"
          illustration="my-classes"
          title="Archived classes could not load"
          body="Try opening the records on this device again."
          actionLabel="Try Again"
          onAction={retry}
        />
      ) : data.length === 0 ? (
        <EmptyState
          placement="screen"
          illustration="my-classes"
          title="No archived classes"
          body="Classes you archive in this workspace appear here. Their attendance, scores, and roster history stay available."
        />
      ) : (
        <ClassCards
          classes={data}
          onRestore={(classId) => {
            setRestoredId(classId);
            archive.ask(false);
          }}
        />
      )}
      {archive.question}
    </Screen>
  );
}

type ClassCardsProps = { classes: ArchivedClassCard[]; onRestore: (classId: string) => void };

function ClassCards({ classes, onRestore }: ClassCardsProps) {
  const { paint, text } = usePresentation();
  const router = useRouter();
  return (
    <View style={styles.cards}>
      <Text style={paint(homeType.body)}>
        {text(
          'Attendance, scores, and roster history stay with each class. Open its records whenever you need them.',
        )}
      </Text>
      <GroupHeader label="Archived Classes" count={classes.length} />
      {classes.map((each) => (
        <ArchivedClassItem
          key={each.id}
          card={each}
          onOpen={() => router.push(`/classes/${each.id}`)}
          onRestore={() => onRestore(each.id)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: space[4] },
});
