import { View } from 'react-native';
import { subjectGroupInfo } from '@/domain/grading/subjectGroups';
import { ChoiceCard } from '@/presentation/choices/ChoiceCard';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { Field } from '@/presentation/fields/Field';
import { NamedGroup } from '@/presentation/NamedGroup';
import { SubjectThumb } from '@/presentation/subjects/SubjectThumb';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { COMMON_SUBJECTS } from '../newClassDraft';
import type { ClassWizard } from '../useClassWizard';
import { MissingStructureNote } from './MissingStructureNote';
import { SchoolChoice } from './SchoolChoice';
import { stepStyles } from './stepStyles';

/** What is taught, and in which school. */
export function SubjectStep({ wizard }: { wizard: ClassWizard }) {
  const { isNamed, school } = wizard.setup;
  return (
    <>
      <StepIntro
        title="What will you teach?"
        description={
          isNamed
            ? 'Name the subject the way it appears on your class record.'
            : 'Choose one of your school’s subjects. Your administrator keeps this list.'
        }
        art="my-classes"
      />
      <SchoolChoice wizard={wizard} />
      {school && (isNamed ? <TypedSubject wizard={wizard} /> : <ChosenSubject wizard={wizard} />)}
    </>
  );
}

function TypedSubject({ wizard }: { wizard: ClassWizard }) {
  const { draft, setup, errors, busy, change, subjectField } = wizard;
  const nameSubject = (subjectName: string) => change({ subjectName }, 'subjectName');
  return (
    <>
      <Field
        ref={subjectField}
        label="Subject Name"
        placeholder="e.g. Mathematics"
        value={draft.subjectName}
        onChangeText={nameSubject}
        error={errors.subjectName}
        autoCapitalize="words"
        maxLength={80}
        readOnly={busy}
      />
      <FieldGroup label="Common Subjects" hint="Tap one to fill in the name.">
        <View style={stepStyles.chips}>
          {COMMON_SUBJECTS.map(({ name }) => (
            <ChoiceChip
              key={name}
              nativeLabel
              role="button"
              label={name}
              selected={name === setup.commonSubject}
              disabled={busy}
              onPress={() => nameSubject(name)}
            />
          ))}
        </View>
      </FieldGroup>
      <Field
        label="Subject Code"
        optional
        placeholder={setup.subject ? undefined : 'e.g. MATH10'}
        hint={
          setup.subject
            ? 'This subject exists already. Its code stays as it is.'
            : 'Shown on class cards and printed records.'
        }
        value={setup.subject ? setup.code : draft.subjectCode}
        onChangeText={(subjectCode) => change({ subjectCode })}
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={20}
        readOnly={busy || setup.subject !== null}
      />
    </>
  );
}

function ChosenSubject({ wizard }: { wizard: ClassWizard }) {
  const { text } = usePresentation();
  const { draft, setup, structure, structureLoading, errors, errorSpots, busy, change } = wizard;
  if (structure.subjects.length === 0) {
    return (
      <MissingStructureNote
        authority={setup.authority}
        loading={structureLoading}
        what="subjects"
        title="No Subjects Yet"
      />
    );
  }
  return (
    <ErrorSpot spots={errorSpots} field="subjectId">
      <FieldGroup label="Subject" error={errors.subjectId}>
        <NamedGroup label={text('Subject')} style={stepStyles.cards}>
          {structure.subjects.map(({ id, name, code, subjectGroup }) => (
            <ChoiceCard
              key={id}
              nativeLabel
              leading={<SubjectThumb group={subjectGroup} size={space[12]} />}
              title={name}
              subtitle={code || subjectGroupInfo(subjectGroup)?.label}
              selected={id === draft.subjectId}
              disabled={busy}
              onPress={() => change({ subjectId: id }, 'subjectId')}
            />
          ))}
        </NamedGroup>
      </FieldGroup>
    </ErrorSpot>
  );
}
