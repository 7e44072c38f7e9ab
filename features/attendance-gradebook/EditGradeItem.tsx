import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import type { GradeItemInput } from '@/domain/grading/gradeItem';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { database } from '@/records/database';
import { fieldsOf } from '@/records/gradebook/fieldsOf';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useToast } from '@/shell/toasts/toastStore';
import { updateItem } from './gradebook/gradeItems';
import { GradeItemForm } from './itemForm/GradeItemForm';
import { changedFields } from './itemForm/itemEntries';
import { ItemFormLoading, ItemFormUnavailable } from './itemForm/itemFormPages';
import { gradebookPage, scoresPage, useLeaveTo } from './useLeaveTo';
import { useTellSaved } from './useTellSaved';

/** Changes an assessment; its scores stay. */
export function EditGradeItem() {
  const { classId = '', itemId = '' } = useLocalSearchParams<{
    classId: string;
    itemId?: string;
  }>();
  const toast = useToast();
  const tellSaved = useTellSaved();
  const leaveTo = useLeaveTo();
  const { busy, save } = useSaving();
  const schoolClass = useClassDetail(classId || null);
  const { data: stored, error } = useLiveQuery<GradeItemInput | null>({
    name: 'grade-item',
    tables: ['grade_items'],
    key: itemId || null,
    read: async () => fieldsOf(await database.collection('grade_items').get(itemId)),
    initial: null,
    reportErrors: false,
  });
  const back = useBackOr(gradebookPage(classId, stored?.quarter).address);
  const isMissing = error !== null && stored === null;
  useEffect(() => {
    if (isMissing) toast('Could not load this assessment.', 'error');
  }, [isMissing, toast]);

  async function update(item: GradeItemInput): Promise<string | null> {
    if (!stored) return null;
    const isSaved = await save(async () => {
      await updateItem(itemId, changedFields(item, stored));
      tellSaved(
        'Assessment updated on this device. Ready to sync.',
        'Assessment updated on this device. The change will sync when you are back online.',
      );
      return 'left';
    }, 'Could not update this assessment.');
    return isSaved ? itemId : null;
  }

  const page = { title: 'Edit Assessment', onBack: back };
  if (!schoolClass.loading && !schoolClass.found) {
    return (
      <ItemFormUnavailable
        {...page}
        body="Open a class available in your workspace to edit an assessment."
      />
    );
  }
  if (schoolClass.loading || !stored) {
    return (
      <ItemFormLoading {...page} backLabel="Back To Scores" label="Loading assessment details" />
    );
  }
  return (
    <GradeItemForm
      key={itemId}
      editing
      initial={stored}
      gradingConfig={schoolClass}
      submitLabel="Save Changes"
      submitting={busy}
      onSubmit={update}
      onSaved={() => leaveTo(scoresPage(classId, itemId))}
      onBack={back}
    />
  );
}
