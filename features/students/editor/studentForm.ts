import { type StudentRecord, studentSchema } from '@/domain/people/learner';
import { isoToUsDate, usDateToIso } from '@/domain/schedule/calendarDates';
import { errorsByField } from '@/presentation/fields/errorsByField';
import type { Student } from '@/records/models';

export type StudentForm = {
  firstName: string;
  middleName: string;
  lastName: string;
  suffix: string;
  lrn: string;
  /** The date as "MM/DD/YYYY", or the empty text. */
  birthdate: string;
  sex: 'M' | 'F' | undefined;
};

type StudentField = keyof StudentForm;

export const BLANK_STUDENT: StudentForm = {
  firstName: '',
  middleName: '',
  lastName: '',
  suffix: '',
  lrn: '',
  birthdate: '',
  sex: undefined,
};

export function formOf(student: Student | null): StudentForm {
  if (!student) return BLANK_STUDENT;
  return {
    firstName: student.firstName,
    middleName: student.middleName ?? '',
    lastName: student.lastName,
    suffix: student.suffix ?? '',
    lrn: student.lrn,
    birthdate: student.birthdate ? isoToUsDate(student.birthdate) : '',
    sex: student.sex === 'M' || student.sex === 'F' ? student.sex : undefined,
  };
}

export type StudentErrors = Partial<Record<StudentField, string>>;

type CheckedForm = { student: StudentRecord | null; errors: StudentErrors };

/** The learner as typed, or one message for each field that keeps it from being saved. */
export function checkForm(form: StudentForm): CheckedForm {
  const birthdate = form.birthdate && (usDateToIso(form.birthdate) ?? form.birthdate);
  const checked = studentSchema.safeParse({ ...form, birthdate: birthdate || undefined });
  if (checked.success) return { student: checked.data, errors: {} };
  const errors = errorsByField(checked.error);
  if (errors.birthdate) errors.birthdate = 'Use a valid date in MM/DD/YYYY format.';
  return { student: null, errors };
}
