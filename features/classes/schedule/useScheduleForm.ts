import { useState } from 'react';
import { failureMessage } from '@/domain/messages/failureMessage';
import { keepChanges } from '@/records/drafts/keepChanges';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { useToast } from '@/shell/toasts/toastStore';
import { revealFirst, useErrorSpots } from '../parts/ErrorSpot';
import { checkSchedule, type ScheduleEntries, type ScheduleErrors } from './checkSchedule';
import {
  type EditableClass,
  EMPTY_SCHEDULE,
  isSameSchedule,
  readEditableClass,
} from './readEditableClass';
import { updateClassSchedule } from './updateClassSchedule';

type FormErrors = ScheduleErrors & { form?: string };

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
  const [filledFor, setFilledFor] = useState<string | null>(null);
  const [loaded, setLoaded] = useState(EMPTY_SCHEDULE);
  const [entries, setEntries] = useState(EMPTY_SCHEDULE);
  const [errors, setErrors] = useState<FormErrors>({});
  const [busy, setBusy] = useState(false);
  const errorSpots = useErrorSpots();

  const isChanged = !isSameSchedule(entries, loaded);
  const isFilled = filledFor === classId;
  if (data && !(isFilled && isSameSchedule(data.schedule, loaded))) {
    setFilledFor(classId);
    setLoaded(data.schedule);
    setEntries(isFilled ? keepChanges(entries, loaded, data.schedule) : data.schedule);
    setErrors({});
  }
  const register = error === null ? data : null;
  const guard = useUnsavedChanges(isChanged, busy);

  function change(changed: Partial<ScheduleEntries>) {
    setEntries({ ...entries, ...changed });
    const settled = [...Object.keys(changed), 'form'].map((field) => [field, undefined]);
    setErrors({ ...errors, ...Object.fromEntries(settled) });
  }

  async function save() {
    if (busy || !register || !isChanged) return;
    const { schedule, errors: found } = checkSchedule(entries);
    setErrors(found);
    revealFirst(found, errorSpots);
    if (!schedule) return;
    setBusy(true);
    const failure = await updateClassSchedule(classId, schedule).then(
      () => null,
      (reason) => failureMessage(reason, 'Could not save the class.'),
    );
    if (failure !== null) {
      setErrors({ form: failure });
      setBusy(false);
      return;
    }
    guard.allowExit();
    leave();
    toast('Class updated on this device.', { tone: 'offline', key: `class:${classId}` });
  }

  return {
    register,
    loading,
    failure: error,
    retry,
    entries,
    errors,
    errorSpots,
    busy,
    isChanged,
    confirmation: guard.confirmation,
    change,
    save,
  };
}

export type ScheduleForm = ReturnType<typeof useScheduleForm>;
