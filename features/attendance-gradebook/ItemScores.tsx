import { useLocalSearchParams } from 'expo-router';
import { isValidPeriod } from '@/domain/grading/gradingPeriods';
import { usePresentation } from '@/presentation/usePresentation';
import { classTitle } from '@/records/classes/classTitle';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { EmptyState } from '@/screenkit/emptyStates/EmptyState';
import { useSaving } from '@/screenkit/forms/useSaving';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { SkeletonList } from '@/screenkit/skeletons/SkeletonList';
import { deleteItem } from './gradebook/gradeItems';
import { ScoreSheetPage } from './scoring/ScoreSheetPage';
import { useItemSheet } from './scoring/useItemSheet';
import { gradebookPage, useLeaveTo } from './useLeaveTo';
import { useTellSaved } from './useTellSaved';

/** Records the scores of one assessment. */
export function ItemScores() {
  const { classId = '', itemId = '' } = useLocalSearchParams<{
    classId: string;
    itemId: string;
  }>();
  const { text } = usePresentation();
  const tellSaved = useTellSaved();
  const leaveTo = useLeaveTo();
  const removal = useSaving();
  const schoolClass = useClassDetail(classId || null);
  const { loading: isClassLoading, found, gradingSystem } = schoolClass;
  const { data: sheet, error } = useItemSheet(itemId || null);
  const gradebook = gradebookPage(classId, sheet?.item.quarter);
  const back = useBackOr(gradebook.address);
  const learners = schoolClass.roster.map(({ id, name, lrn }) => ({ studentId: id, name, lrn }));

  const remove = () =>
    removal.save(async () => {
      await deleteItem(itemId);
      tellSaved(
        'Assessment removed.',
        'Assessment removed on this device. The change is queued for sync.',
      );
      leaveTo(gradebook);
      return 'left';
    }, 'Could not remove this assessment.');

  // What is being removed stays in sight until the screen has gone.
  const isUnreadable = error !== null && !removal.busy;
  const isElsewhere =
    (sheet !== null && sheet.item.classId !== classId) ||
    (!isClassLoading && !found) ||
    (sheet !== null && !isClassLoading && !isValidPeriod(gradingSystem, sheet.item.quarter));
  if (isUnreadable || isElsewhere) {
    return (
      <Screen header={<ScreenHeader title={text('Assessment Unavailable')} onBack={back} />}>
        <EmptyState
          placement="screen"
          title="Choose an available assessment"
          body={
            isUnreadable
              ? 'This assessment could not be loaded. Return to the gradebook and choose an available item.'
              : 'This assessment does not belong to a valid grading period for this class.'
          }
          actionLabel="Open Gradebook"
          onAction={() => leaveTo(gradebook)}
        />
      </Screen>
    );
  }
  if (!sheet || isClassLoading) {
    return (
      <Screen
        navClearance={false}
        header={
          <ScreenHeader
            title={text('Record Grades')}
            // Keeps the place of the subtitle.
            subtitle={'\u00a0'}
            barSubtitle=""
            onBack={back}
            backLabel="Back To Grades"
          />
        }
      >
        <SkeletonList variant="row" count={5} label="Loading the class list" />
      </Screen>
    );
  }
  return (
    <ScoreSheetPage
      sheet={sheet}
      system={gradingSystem}
      isArchived={schoolClass.isArchived}
      subtitle={classTitle(schoolClass)}
      learners={learners}
      onBack={back}
      onRemove={remove}
      isRemoving={removal.busy}
    />
  );
}
