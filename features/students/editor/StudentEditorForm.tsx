import type { ReactNode } from 'react';
import { StyleSheet, Text, type TextInputProps, View } from 'react-native';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { translatedOptions } from '@/presentation/dropdown/translatedOptions';
import { Field } from '@/presentation/fields/Field';
import { type TextInputs, textField } from '@/presentation/fields/textInputs';
import { Heading } from '@/presentation/Heading';
import { DateField } from '@/presentation/pickers/DateField';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import type { StudentErrors, StudentForm } from './studentForm';
import type { TextField } from './useStudentEditor';

type StudentEditorFormProps = {
  editing: boolean;
  form: StudentForm;
  errors: StudentErrors;
  busy: boolean;
  inputs: TextInputs<TextField>;
  onChange: (changed: Partial<StudentForm>) => void;
  /** What the keyboard's return key does in the last text field. */
  onSubmit: () => void;
  /** Stands above the name. */
  profile?: ReactNode;
};

const SEXES = [
  { value: 'M', label: 'Male' },
  { value: 'F', label: 'Female' },
];

export const EDITING_NOTE =
  'Update their details. Attendance and grades stay linked to this student.';

/** Who a learner is: the name, the school's number, and what else the school records. */
export function StudentEditorForm({
  editing,
  form,
  errors,
  busy,
  inputs,
  onChange,
  onSubmit,
  profile,
}: StudentEditorFormProps) {
  const { paint, text } = usePresentation();
  const name: TextInputProps = { autoCapitalize: 'words', autoCorrect: false, maxLength: 100 };
  const field = (of: TextField) => textField(of, { form, errors, inputs, change: onChange });
  return (
    <View style={styles.form}>
      {editing ? (
        <Text style={paint(homeType.body)}>{text(EDITING_NOTE)}</Text>
      ) : (
        <StepIntro
          title="Add to your class"
          description="Enter their name and school ID to add them to this class."
          art="student-roster"
        />
      )}
      {profile}
      <FormSection title="Student Name">
        <Field
          {...name}
          {...field('firstName')}
          label="First Name"
          placeholder={text('Enter first name')}
          // A class is typed in one sitting: each learner begins where the name goes.
          autoFocus={!editing}
          disabled={busy}
        />
        <Field
          {...name}
          {...field('middleName')}
          label="Middle Name"
          optional
          placeholder={text('Enter middle name')}
          disabled={busy}
        />
        <Field
          {...name}
          {...field('lastName')}
          label="Last Name"
          placeholder={text('Enter last name')}
          disabled={busy}
        />
        <Field
          {...name}
          {...field('suffix')}
          label="Suffix"
          optional
          placeholder={text('e.g. Jr. or III')}
          disabled={busy}
        />
      </FormSection>
      <FormSection title="School Record">
        <Field
          {...field('lrn')}
          label="LRN / School ID"
          placeholder={text('Enter 2–12 digits')}
          hint="Copy the ID as recorded by the school. Leading zeros are kept."
          keyboardType="number-pad"
          onChangeText={(typed) => onChange({ lrn: typed.replace(/\D/g, '').slice(0, 12) })}
          returnKeyType="done"
          onSubmitEditing={onSubmit}
          disabled={busy}
        />
      </FormSection>
      <FormSection title="Other Details">
        <DateField
          label="Birth Date"
          optional
          showAge
          value={form.birthdate}
          onChangeText={(birthdate) => onChange({ birthdate })}
          error={errors.birthdate}
          disabled={busy}
        />
        <Dropdown
          label="Sex"
          optional
          placeholder={text('Select sex')}
          options={translatedOptions(SEXES, text)}
          value={form.sex}
          onChange={(sex) => onChange({ sex: sex as StudentForm['sex'] })}
          error={errors.sex}
          disabled={busy}
        />
      </FormSection>
    </View>
  );
}

function FormSection({ title, children }: { title: string; children: ReactNode }) {
  const { paint, text } = usePresentation();
  return (
    <View style={styles.section}>
      <Heading style={paint(homeType.group)}>{text(title)}</Heading>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: space[6] },
  section: { gap: space[4] },
});
