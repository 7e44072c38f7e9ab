import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import type { GradeItemInput } from '@/domain/grading/gradeItem';
import { dateKey } from '@/domain/schedule/dateKeys';
import { useClassDetail } from '@/records/classes/useClassDetail';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { createItem } from './gradebook/gradeItems';
import { GradeItemForm } from './itemForm/GradeItemForm';
import { newItem } from './itemForm/itemEntries';
import { ItemFormLoading, ItemFormUnavailable } from './itemForm/itemFormPages';
import { gradebookPage, scoresPage, useLeaveTo } from './useLeaveTo';
import { useTellSaved } from './useTellSaved';

/** Adds an assessment to a class. */
export function NewGradeItem() {
  const { classId = '', ...parameters } = useLocalSearchParams<{
    classId: string;
    component?: string;
    quarter?: string;
  }>();
  const tellSaved = useTellSaved();
  // The day that the form shows stays, also past midnight: the teacher may be half through it.
  const [today] = useState(() => dateKey());
  const back = useBackOr(gradebookPage(classId, parameters.quarter).address);
  const leaveTo = useLeaveTo();
  const { busy, save } = useSaving();
  const schoolClass = useClassDetail(classId || null);

  async function add(item: GradeItemInput): Promise<string | null> {
    let itemId: string | null = null;
    await save(async () => {
      itemId = await createItem(classId, item);
      tellSaved(
        `${item.name} added on this device. Ready to sync.`,
        `${item.name} added on this device. It will sync when you are back online.`,
      );
      return 'left';
    }, 'Could not add the item.');
    return itemId;
  }

  const page = { title: 'Add Assessment', onBack: back };
  if (schoolClass.loading) {
    return <ItemFormLoading {...page} backLabel="Back To Grades" label="Loading class" />;
  }
  if (!schoolClass.found) {
    return (
      <ItemFormUnavailable
        {...page}
        body="Open a class available in your workspace to add an assessment."
      />
    );
  }
  return (
    <GradeItemForm
      initial={newItem(parameters, schoolClass, today)}
      gradingConfig={schoolClass}
      submitLabel="Add Assessment"
      submitting={busy}
      onSubmit={add}
      onSaved={(itemId) => leaveTo(scoresPage(classId, itemId))}
      onBack={back}
    />
  );
}
