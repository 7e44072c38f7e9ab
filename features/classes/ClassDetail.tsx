import { useLocalSearchParams } from 'expo-router';
import { usePresentation } from '@/presentation/usePresentation';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { ClassGone } from '@/screenkit/emptyStates/ClassGone';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { ClassPage } from './page/ClassPage';

/** The page of one class. */
export function ClassDetail() {
  const { classId = '' } = useLocalSearchParams<{ classId: string }>();
  const { text } = usePresentation();
  const back = useBackOr('/classes');
  const { loading, ...schoolClass } = useClassDetail(classId || null);

  if (loading) {
    return (
      <Screen header={<ScreenHeader onBack={back} />}>
        <SkeletonList variant="class-detail" count={5} label="Loading class details" />
      </Screen>
    );
  }
  if (!schoolClass.found) {
    return (
      <Screen header={<ScreenHeader title={text('Class Not Found')} onBack={back} />}>
        <ClassGone />
      </Screen>
    );
  }
  return <ClassPage classId={classId} schoolClass={schoolClass} onBack={back} />;
}
