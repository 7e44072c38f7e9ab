import { afterNextFrame } from '@/platform/clock';
import { useTextInputs } from '@/presentation/fields/textInputs';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { useEntries } from '@/records/drafts/useEntries';
import { useLiveQuery } from '@/records/queries/useLiveQuery';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { useToast } from '@/shell/toasts/toastStore';
import { addStudentToClass, updateStudent } from '../roster/saveStudent';
import { EDITOR_TABLES, type EditedStudent, readStudentEditor } from './readStudentEditor';
import { BLANK_STUDENT, checkForm, formOf } from './studentForm';

const TEXTS = ['firstName', 'middleName', 'lastName', 'suffix', 'lrn'] as const;
export type TextField = (typeof TEXTS)[number];

/**
 * The form of a learner on a class's roster, new without `studentId`. What a sync brings leaves the
 * fields alone in which the teacher has typed.
 */
export function useStudentEditor(classId: string, studentId: string | null) {
  const toast = useToast();
  const leave = useBackOr(`/classes/${classId}`);
  const recordId = `${classId}:${studentId ?? 'new'}`;
  const { data, loading, error, retry } = useLiveQuery<EditedStudent | null>({
    name: 'student-editor',
    tables: EDITOR_TABLES,
    key: recordId,
    read: () => readStudentEditor(classId, studentId),
    initial: null,
    reportErrors: false,
  });
  const form = useEntries(data && formOf(data.student), BLANK_STUDENT, recordId);
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const { errors, show } = useFieldErrors(form.entries);
  const inputs = useTextInputs(TEXTS);
  const isOpen = data !== null && error === null;
  const guard = useUnsavedChanges(form.isChanged, busy);

  /**
   * Fields take the focus only once they are drawn as free again. And a browser takes it off the one in
   * which the return key was pressed.
   */
  const goTo = (name: TextField) => afterNextFrame(() => inputs[name].current?.focus());

  async function saveStudent() {
    if (busy || loading || !isOpen) return;
    const checked = checkForm(form.entries);
    clearFailure();
    if (!show(checked.errors) || !checked.student) {
      const first = TEXTS.find((name) => checked.errors[name]);
      if (first) goTo(first);
      return;
    }
    const { student } = checked;
    let refusal = '';
    await save(async () => {
      if (studentId) {
        await updateStudent(studentId, student);
      } else {
        const added = await addStudentToClass(classId, student);
        if (!added.ok) {
          refusal = added.message;
          return;
        }
      }
      toast('Student saved', {
        tone: 'success',
        description: 'Saved on this device. Changes sync automatically when connected.',
      });
      guard.allowExit();
      leave();
      return 'left';
    }, 'Could not save this student.');
    if (!refusal) return;
    show({ lrn: refusal });
    goTo('lrn');
  }

  return {
    student: data?.student ?? null,
    dropped: data?.dropped ?? null,
    loading,
    isOpen,
    readError: error ?? 'Student management is unavailable for this class.',
    retry,
    form: form.entries,
    errors,
    failure,
    busy,
    inputs,
    confirmation: guard.confirmation,
    change: form.change,
    save: saveStudent,
    leave,
  };
}

export type StudentEditorState = ReturnType<typeof useStudentEditor>;
