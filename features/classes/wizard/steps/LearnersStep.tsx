import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { useAppAppearance } from '@/presentation/appearance';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { ChoiceTile } from '@/presentation/choices/ChoiceTile';
import { Field } from '@/presentation/fields/Field';
import { homeType } from '@/presentation/textStyles';
import { color } from '@/presentation/tokens/colours';
import { space } from '@/presentation/tokens/sizes';
import { typeface } from '@/presentation/tokens/type';
import { usePresentation } from '@/presentation/usePresentation';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { ErrorSpot } from '../../parts/ErrorSpot';
import { StepIntro } from '../../parts/StepIntro';
import { GRADE_LEVEL_CHOICES } from '../newClassDraft';
import type { ClassWizard } from '../useClassWizard';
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
  const { text, format } = usePresentation();
  const { draft, errors, busy, change, sectionField } = wizard;
  return (
    <>
      <FieldGroup label="Grade Level" error={errors.gradeLevel}>
        <View role="radiogroup" aria-label={text('Grade Level')} style={stepStyles.tiles}>
          {GRADE_LEVEL_CHOICES.map((gradeLevel) => (
            <ChoiceTile
              key={gradeLevel}
              nativeLabel
              accessibilityLabel={format('Grade {0}', [gradeLevel])}
              selected={gradeLevel === draft.gradeLevel}
              disabled={busy}
              onPress={() => change({ gradeLevel }, 'gradeLevel')}
              style={stepStyles.tile}
              contentStyle={styles.tile}
            >
              <LevelName name={gradeLevel} />
            </ChoiceTile>
          ))}
        </View>
      </FieldGroup>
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
      <ErrorSpot spots={errorSpots} field="gradeLevelId">
        <FieldGroup label="Grade Level" error={errors.gradeLevelId}>
          <View role="radiogroup" aria-label={text('Grade Level')} style={stepStyles.tiles}>
            {setup.gradeLevels.map(({ id, name }) => (
              <ChoiceTile
                key={id}
                nativeLabel
                accessibilityLabel={name}
                selected={id === draft.gradeLevelId}
                disabled={busy}
                onPress={() =>
                  change({ gradeLevelId: id, sectionId: null }, 'gradeLevelId', 'sectionId')
                }
                style={stepStyles.tile}
                contentStyle={styles.tile}
              >
                <LevelName name={name} />
              </ChoiceTile>
            ))}
          </View>
        </FieldGroup>
      </ErrorSpot>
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
            <View role="radiogroup" aria-label={text('Section')} style={stepStyles.chips}>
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
            </View>
          )}
        </FieldGroup>
      </ErrorSpot>
    </>
  );
}

/** "Grade 10" as a small caption over a large number; a name without a number whole. */
function LevelName({ name }: { name: string }) {
  const { paint, text } = usePresentation();
  const { language } = useAppAppearance();
  const [, caption = '', number] = /^(.*?)(\d+)\s*$/.exec(name) ?? [];
  if (!number) {
    return (
      <Text numberOfLines={2} style={paint([homeType.control, styles.whole])}>
        {name}
      </Text>
    );
  }
  // Alone, "Grade" is a mark in Filipino.
  const levelWord = language === 'fil' ? text('Grade Level') : 'Grade';
  return (
    <>
      <Text numberOfLines={1} style={paint(homeType.meta)}>
        {caption.trim() || levelWord}
      </Text>
      <Text style={paint(styles.number)}>{number}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  tile: { minHeight: space[16], paddingHorizontal: space[2], paddingVertical: space[2] },
  whole: { textAlign: 'center' },
  number: {
    ...typeface('displayBold', 'xl', 'snug'),
    fontVariant: ['tabular-nums'],
    color: color.textPrimary,
  },
});
