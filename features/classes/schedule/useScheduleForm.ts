import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { useEntries } from '@/records/drafts/useEntries';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { useToast } from '@/shell/toasts/toastStore';
import { checkSchedule, type ScheduleEntries } from './checkSchedule';
import { type EditableClass, EMPTY_SCHEDULE, readEditableClass } from './readEditableClass';
import { updateClassSchedule } from './updateClassSchedule';

/** The form of a class's schedule. A sync leaves alone what the teacher has edited. */
export function useScheduleForm(classId: string) {
  const leave = useBackOr(`/classes/${classId}`);
  const toast = useToast();
  const { data, loading, error, retry } = useLiveQuery<EditableClass | null>({
    name: 'class-edit',
    key: classId,
    tables: ['classes', 'school_memberships', 'subjects', 'sections'],
    read: () => readEditableClass(classId),
    initial: null,
    reportErrors: false,
  });
  const { entries, isChanged, change } = useEntries(data?.schedule, EMPTY_SCHEDULE, classId);
  // What is wrong with one time may be the other's fault, so that a change of either settles both.
  const times = `${entries.startTime}–${entries.endTime}`;
  const { errors, show } = useFieldErrors({ ...entries, startTime: times, endTime: times });
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const errorSpots = useErrorSpots();
  const schoolClass = error === null ? data : null;
  const guard = useUnsavedChanges(isChanged, busy);

  function saveSchedule() {
    if (!schoolClass || !isChanged) return;
    const { schedule, errors: found } = checkSchedule(entries);
    show(found);
    revealFirst(found, errorSpots);
    if (!schedule) return;
    void save(async () => {
      await updateClassSchedule(classId, schedule);
      guard.allowExit();
      leave();
      toast('Class updated on this device.', { tone: 'offline', key: `class:${classId}` });
      return 'left';
    }, 'Could not save the class.');
  }

  return {
    schoolClass,
    loading,
    readError: error,
    retry,
    entries,
    errors,
    errorSpots,
    failure,
    busy,
    isChanged,
    confirmation: guard.confirmation,
    change(changed: Partial<ScheduleEntries>) {
      change(changed);
      clearFailure();
    },
    save: saveSchedule,
  };
}

export type ScheduleForm = ReturnType<typeof useScheduleForm>;
