import { Keyboard } from 'react-native';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { Field } from '@/presentation/fields/Field';
import { NamedGroup } from '@/presentation/NamedGroup';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { GRADE_LEVEL_CHOICES } from '../newClassDraft';
import type { ClassWizard } from '../useClassWizard';
import { GradeLevels } from './GradeLevels';
import { MissingStructureNote } from './MissingStructureNote';
import { stepStyles } from './stepStyles';

/** Whom the class is for: a grade level and a section. */
export function LearnersStep({ wizard }: { wizard: ClassWizard }) {
  const { isNamed } = wizard.setup;
  return (
    <>
      <StepIntro
        title="Who are the learners?"
        description={
          isNamed
            ? 'Pick the grade level, then name the section.'
            : 'Pick the grade level, then its section, from your school’s list.'
        }
        art="student-roster"
      />
      {isNamed ? <TypedSection wizard={wizard} /> : <ChosenSection wizard={wizard} />}
    </>
  );
}

function TypedSection({ wizard }: { wizard: ClassWizard }) {
  const { format } = usePresentation();
  const { draft, errors, busy, change, sectionField } = wizard;
  return (
    <>
      <GradeLevels
        wizard={wizard}
        field="gradeLevel"
        levels={GRADE_LEVEL_CHOICES.map((level) => ({
          id: level,
          name: level,
          spokenName: format('Grade {0}', [level]),
        }))}
        onChoose={(gradeLevel) => change({ gradeLevel }, 'gradeLevel')}
      />
      <Field
        ref={sectionField}
        label="Section"
        placeholder="e.g. Sampaguita"
        value={draft.sectionName}
        onChangeText={(sectionName) => change({ sectionName }, 'sectionName')}
        error={errors.sectionName}
        autoCapitalize="words"
        maxLength={60}
        returnKeyType="done"
        onSubmitEditing={Keyboard.dismiss}
        readOnly={busy}
      />
    </>
  );
}

function ChosenSection({ wizard }: { wizard: ClassWizard }) {
  const { text } = usePresentation();
  const { draft, setup, structure, structureLoading, errors, errorSpots, busy, change } = wizard;
  if (setup.gradeLevels.length === 0) {
    const hasLevels = structure.gradeLevels.length > 0;
    return (
      <MissingStructureNote
        authority={setup.authority}
        loading={structureLoading}
        what={hasLevels ? 'sections' : 'grade levels'}
        title={hasLevels ? 'No Sections This School Year' : 'No Grade Levels Yet'}
      />
    );
  }
  return (
    <>
      <GradeLevels
        wizard={wizard}
        field="gradeLevelId"
        levels={setup.gradeLevels}
        onChoose={(gradeLevelId) =>
          change({ gradeLevelId, sectionId: null }, 'gradeLevelId', 'sectionId')
        }
      />
      <ErrorSpot spots={errorSpots} field="sectionId">
        <FieldGroup
          label="Section"
          error={errors.sectionId}
          hint={
            draft.gradeLevelId
              ? 'Sections belong to this school year.'
              : 'Choose a grade level to see its sections.'
          }
        >
          {draft.gradeLevelId && (
            <NamedGroup label={text('Section')} style={stepStyles.chips}>
              {setup.sections.map(({ id, name }) => (
                <ChoiceChip
                  key={id}
                  nativeLabel
                  label={name}
                  selected={id === draft.sectionId}
                  disabled={busy}
                  onPress={() => change({ sectionId: id }, 'sectionId')}
                />
              ))}
            </NamedGroup>
          )}
        </FieldGroup>
      </ErrorSpot>
    </>
  );
}
