import { type RefObject, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { failureMessage } from '@/domain/messages/failureMessage';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { keepChanges } from '@/records/drafts/keepChanges';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { useToast } from '@/shell/toasts/toastStore';
import { addStudentToClass, updateStudent } from '../roster/saveStudent';
import { type EditedStudent, readStudentEditor } from './readStudentEditor';
import {
  BLANK_STUDENT,
  checkForm,
  formOf,
  isSameForm,
  type StudentErrors,
  type StudentField,
  type StudentForm,
} from './studentForm';

export type TextField = Exclude<StudentField, 'birthdate' | 'sex'>;
export type StudentInputs = Record<TextField, RefObject<TextInput | null>>;

function useStudentInputs(): StudentInputs {
  const firstName = useRef<TextInput>(null);
  const middleName = useRef<TextInput>(null);
  const lastName = useRef<TextInput>(null);
  const suffix = useRef<TextInput>(null);
  const lrn = useRef<TextInput>(null);
  return { firstName, middleName, lastName, suffix, lrn };
}

/**
 * The form of a learner on a class's roster, new without `studentId`. What a sync brings leaves the
 * fields alone in which the teacher has typed.
 */
export function useStudentEditor(classId: string, studentId: string | null) {
  const toast = useToast();
  const leave = useBackOr(`/classes/${classId}`);
  const { data, loading, error, retry } = useLiveQuery<EditedStudent | null>({
    name: 'student-editor',
    tables: ['classes', 'students', 'enrollments', 'school_memberships', 'schools'],
    key: `${classId}:${studentId ?? 'new'}`,
    read: () => readStudentEditor(classId, studentId),
    initial: null,
    reportErrors: false,
  });
  const [baseline, setBaseline] = useState<StudentForm | null>(null);
  const [form, setForm] = useState(BLANK_STUDENT);
  const [failure, setFailure] = useState<string | null>(null);
  const [busy, setBusy] = useState(false);
  const { errors, check, show } = useFieldErrors<StudentField>();
  const inputs = useStudentInputs();

  const isChanged = baseline !== null && !isSameForm(form, baseline);
  const stored = data && formOf(data.student);
  if (stored && !(baseline && isSameForm(stored, baseline))) {
    setBaseline(stored);
    setForm(baseline ? keepChanges(form, baseline, stored) : stored);
  }
  const isOpen = data !== null && error === null;
  const guard = useUnsavedChanges(isChanged, busy);

  function refuse(refusals: StudentErrors, first: StudentField | undefined) {
    show(refusals);
    if (first && first in inputs) inputs[first as TextField].current?.focus();
  }

  async function save() {
    if (busy || loading || !isOpen) return;
    const checked = checkForm(form);
    setFailure(null);
    if (!(await check(() => checked.errors)) || !checked.student) {
      refuse(checked.errors, checked.student ? undefined : checked.firstField);
      return;
    }
    setBusy(true);
    try {
      if (studentId) {
        await updateStudent(studentId, checked.student);
      } else {
        const added = await addStudentToClass(classId, checked.student);
        if (!added.ok) {
          setBusy(false);
          // Fields take the focus only once they are drawn as free again.
          await check(() => ({ lrn: added.message }));
          inputs.lrn.current?.focus();
          return;
        }
      }
    } catch (reason) {
      setFailure(failureMessage(reason, 'Could not save this student.'));
      setBusy(false);
      return;
    }
    toast('Student saved', {
      tone: 'success',
      description: 'Saved on this device. Changes sync automatically when connected.',
    });
    guard.allowExit();
    leave();
  }

  return {
    student: data?.student ?? null,
    loading,
    isOpen,
    readError: error ?? 'Student management is unavailable for this class.',
    retry,
    form,
    errors,
    failure,
    busy,
    inputs,
    confirmation: guard.confirmation,
    change: (changed: Partial<StudentForm>) => setForm((before) => ({ ...before, ...changed })),
    save,
    leave,
  };
}

export type StudentEditorState = ReturnType<typeof useStudentEditor>;
