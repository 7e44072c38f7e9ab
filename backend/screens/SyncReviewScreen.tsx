import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ReviewedStudent } from '@/domain/sync/heldChanges';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { Heading } from '@/presentation/Heading';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { Card } from '@/screenkit/cards/Card';
import { useSaving } from '@/screenkit/forms/useSaving';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Callout } from '@/screenkit/notices/Callout';
import { Note } from '@/screenkit/notices/Note';
import { Screen } from '@/screenkit/page/Screen';
import { useAndroidBack } from '@/screenkit/page/useAndroidBack';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useConnectivityStore } from '../connectivity/connectivityStore';
import { useSession } from '../session/sessionStore';
import { correctReviewedStudents, readReviewedStudents, restoreReviewed } from '../sync/review';

type Reading = { students: ReviewedStudent[]; isOver: boolean };

/** Lets the teacher correct the identifiers because of which the server refused learners. */
export function SyncReviewScreen() {
  const { paint, text } = usePresentation();
  const back = useBackOr('/sync');
  const userId = useSession()?.user?.id;
  const { syncing, refreshPending, sync } = useConnectivityStore();
  const [{ students, isOver }, setReading] = useState<Reading>({ students: [], isOver: false });
  const [identifiers, setIdentifiers] = useState<Record<string, string>>({});
  const [readFailure, setReadFailure] = useState<string | null>(null);
  const { busy, failure, save } = useSaving({ inPage: true });
  const problem = readFailure ?? failure;
  // The end of a save goes back by itself: once more would leave the screen beneath too.
  useAndroidBack(() => busy);

  useEffect(() => {
    if (!userId) return;
    let isCurrent = true;
    setReading({ students: [], isOver: false });
    readReviewedStudents(userId).then(
      (found) => {
        if (!isCurrent) return;
        setIdentifiers(Object.fromEntries(found.map(({ id, lrn }) => [id, lrn])));
        setReading({ students: found, isOver: true });
      },
      () => {
        if (!isCurrent) return;
        setReadFailure('Could not read the saved changes. Return to Sync and try again.');
        setReading({ students: [], isOver: true });
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [userId]);

  function saveAndRetry() {
    if (!userId || syncing) return;
    setReadFailure(null);
    void save(async () => {
      await correctReviewedStudents(userId, new Map(Object.entries(identifiers)));
      await restoreReviewed(userId);
      await refreshPending();
      void sync();
      back();
      return 'left';
    }, 'Could not save the correction. Your records are still on this phone.');
  }

  return (
    <Screen
      header={
        <ScreenHeader
          title={text('Review saved changes')}
          onBack={() => {
            if (!busy) back();
          }}
        />
      }
      footer={
        <Button
          label="Save and retry sync"
          variant="ink"
          loading={busy}
          disabled={!isOver || syncing}
          onPress={saveAndRetry}
        />
      }
    >
      <View style={styles.page}>
        <Note icon="sync-error">
          A student identifier must belong to one learner in each workspace. If two different
          learners share it, enter the correct identifier below. ELOM keeps the existing student
          unchanged.
        </Note>
        {!isOver && <Text style={paint(homeType.body)}>{text('Reading saved changes…')}</Text>}
        {students.map(({ id, name }) => (
          <Card key={id} style={styles.card}>
            <Heading style={paint(homeType.rowTitle)}>{name}</Heading>
            <Field
              label="Student identifier / LRN"
              keyboardType="number-pad"
              autoCorrect={false}
              readOnly={busy}
              value={identifiers[id] ?? ''}
              onChangeText={(typed) => setIdentifiers((before) => ({ ...before, [id]: typed }))}
            />
            <Text style={paint(homeType.body)}>
              {text('Their enrolments, attendance and scores keep the same student reference.')}
            </Text>
          </Card>
        ))}
        {isOver && students.length === 0 && (
          <Note>
            No student identifier needs correction here. Retry your saved changes, or contact
            support if access or another record needs attention.
          </Note>
        )}
        {problem && (
          <Callout tone="danger" title="Changes need review">
            {problem}
          </Callout>
        )}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[5] },
  card: { gap: space[3] },
});
