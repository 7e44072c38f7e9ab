/*
 * Lists the enrollments of the class in the route, dropped ones included, and leads from each to
 * the student's edit page. `readEnrollmentHistory` checks access and reads the roster;
 * `useLiveQuery` runs it and hands the result to the page. An archived class replaces the whole
 * page with its own notice.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/presentation/Button';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { requireClassAccess } from '@/records/access/accessRules';
import type { Class } from '@/records/models';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { Card } from '@/screenkit/cards/Card';
import { ClassArchived } from '@/screenkit/emptyStates/ClassArchived';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { type EnrolledLearner, ROSTER_TABLES, readRoster } from './roster/roster';

/**
 * Either `archived` is set and `learners` is empty, or `archived` is null and `learners` holds
 * what was read.
 */
type EnrollmentHistory = {
  learners: EnrolledLearner[];
  /** The class, when it has been archived: its enrollments rest. */
  archived: Class | null;
};

/**
 * Shown until the first read has a result; `loading` tells it apart from a class without
 * enrollments.
 */
const NOTHING: EnrollmentHistory = { learners: [], archived: null };

async function readEnrollmentHistory(classId: string): Promise<EnrollmentHistory> {
  // Read access comes first, as the class it returns decides whether the roster is wanted at all.
  const schoolClass = await requireClassAccess(classId, 'read');
  // Returns before the 'roster' check, so an archived class needs only read access to show its
  // notice.
  if (schoolClass.isArchived) return { learners: [], archived: schoolClass };
  await requireClassAccess(classId, 'roster');
  // Dropped learners have to be asked for; without them nobody could be restored from here.
  return { learners: await readRoster(classId, { includeDropped: true }), archived: null };
}

/** Everybody who was ever enrolled in a class. */
export function ManageEnrollments() {
  const { classId } = useLocalSearchParams<{ classId: string }>();
  const { paint, text } = usePresentation();
  const router = useRouter();
  const back = useBackOr(`/classes/${classId}`);
  // `classId` is the key as well as the argument of `read`, so the query is told apart by class.
  const { data, loading } = useLiveQuery({
    name: 'roster-manage',
    tables: ROSTER_TABLES,
    key: classId,
    read: () => readEnrollmentHistory(classId),
    initial: NOTHING,
  });
  // Stands after the hooks, which have to run in the same order on each render.
  if (data.archived) return <ClassArchived schoolClass={data.archived} onLeave={back} />;
  return (
    <Screen header={<ScreenHeader title={text('Manage Enrollments')} onBack={back} />}>
      <View style={styles.page}>
        <Button
          label="Add Student"
          variant="ink"
          icon="add-student"
          onPress={() => router.push(`/classes/${classId}/students/new`)}
        />
        {data.learners.length === 0 && (
          <Text style={paint(homeType.body)}>
            {text(loading ? 'Opening enrollment history…' : 'No students enrolled yet.')}
          </Text>
        )}
        {data.learners.map((learner) => (
          <Enrollment
            key={learner.enrollmentId}
            learner={learner}
            onEdit={() =>
              router.push(`/classes/${classId}/students/edit?studentId=${learner.studentId}`)
            }
          />
        ))}
      </View>
    </Screen>
  );
}

/**
 * One card for both states. Either button calls the same `onEdit`, so restoring a dropped learner
 * also starts on the edit page.
 */
function Enrollment({ learner, onEdit }: { learner: EnrolledLearner; onEdit: () => void }) {
  const { paint, text } = usePresentation();
  // Null means still enrolled; any other value counts as dropped.
  const isDropped = learner.droppedAt !== null;
  return (
    <Card style={styles.card}>
      <View style={styles.texts}>
        <Text style={paint(homeType.rowTitle)}>{learner.displayName}</Text>
        <Text style={paint(homeType.meta)}>{learner.lrn}</Text>
        <Text style={paint(homeType.meta)}>
          {text(isDropped ? 'Dropped from class' : 'Active enrollment')}
        </Text>
      </View>
      <Button
        label={isDropped ? 'Review & Restore' : 'Edit Student'}
        about={learner.displayName}
        variant="secondary"
        size="md"
        onPress={onEdit}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  page: { gap: space[4], paddingTop: space[2] },
  card: { gap: space[3] },
  texts: { gap: space[0.5] },
});
