import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import { InertView } from '@/platform/views/inertView';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { useGradeBook } from '@/records/gradebook/useGradeBook';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { goToTab } from '@/screenkit/page/goToTab';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { GradebookPage } from './gradebook/GradebookPage';
import { GradebookSwitch } from './gradebook/GradebookSwitch';
import { classPage, useLeaveTo } from './useLeaveTo';

/** The gradebook of a class. */
export function Grades() {
  const { classId = '', quarter } = useLocalSearchParams<{ classId: string; quarter?: string }>();
  const { text } = usePresentation();
  const [wanted, setWanted] = useState(() => Number(quarter));
  const schoolClass = useClassDetail(classId || null);
  const { loading: isClassLoading, found, gradingSystem } = schoolClass;
  const period = isValidPeriod(gradingSystem, wanted) ? wanted : 1;
  const { book, loading } = useGradeBook(!isClassLoading && found ? classId : null, period);
  const back = useBackOr(`/classes/${classId}`);
  const leaveTo = useLeaveTo();
  const openClasses = () => goToTab('/classes');

  if (isClassLoading) {
    return (
      <Screen navClearance={false} header={<ScreenHeader title={text('Grades')} onBack={back} />}>
        <View style={styles.loading}>
          <SkeletonList variant="summary" count={1} label="Updating grade summary" />
          <InertView inert>
            <GradebookSwitch value="assessments" onChange={() => undefined} />
          </InertView>
          <SkeletonList variant="assessment" count={3} label="Loading grades" />
        </View>
      </Screen>
    );
  }
  if (!found) {
    return (
      <Screen header={<ScreenHeader title={text('Grades')} onBack={openClasses} />}>
        <EmptyState
          placement="screen"
          title="Class unavailable"
          body="Choose a class in your current workspace."
          actionLabel="Open Classes"
          onAction={openClasses}
        />
      </Screen>
    );
  }
  return (
    <GradebookPage
      classId={classId}
      schoolClass={schoolClass}
      book={book}
      loading={loading}
      period={period}
      onPeriod={setWanted}
      onBack={() => leaveTo(classPage(classId))}
    />
  );
}

const styles = StyleSheet.create({ loading: { gap: space[4] } });
