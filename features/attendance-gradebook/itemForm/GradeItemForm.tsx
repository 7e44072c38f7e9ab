import { useRef } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import type { GradeItemInput } from '@/domain/grading/gradeItem';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import { Button } from '@/presentation/Button';
import { Field } from '@/presentation/fields/Field';
import { FieldAppearanceProvider } from '@/presentation/fields/fieldAppearance';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { useEntries } from '@/records/drafts/useEntries';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { ScreenHeader } from '@/screenkit/headers/ScreenHeader';
import { Screen } from '@/screenkit/page/Screen';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { AssessmentDateField } from './AssessmentDateField';
import { GradingFields } from './GradingFields';
import { BLANK_ITEM, checkItem, entriesOf, type ItemEntries } from './itemEntries';

type GradeItemFormProps = {
  /** The stored assessment, or what a new one begins with. A sync may change it. */
  initial: GradeItemInput;
  gradingConfig: GradingConfig;
  submitLabel: string;
  /** A save is running. */
  submitting: boolean;
  /** Gives the id of the saved assessment, or null when the form stays. */
  onSubmit: (item: GradeItemInput) => Promise<string | null>;
  onSaved: (itemId: string) => void;
  onBack: () => void;
  editing?: boolean;
};

/** The entries by the fields of the item that the rules speak of. */
const byField = ({ name, points, date, component, quarter, part, domain }: ItemEntries) => ({
  name,
  maxScore: points,
  itemDate: date,
  component,
  quarter,
  assessmentPart: part,
  assessmentDomain: domain,
});

/** Names an assessment, gives it its points and its place in the grade. */
export function GradeItemForm({
  initial,
  gradingConfig,
  submitLabel,
  submitting,
  onSubmit,
  onSaved,
  onBack,
  editing = false,
}: GradeItemFormProps) {
  const { text } = usePresentation();
  const { entries, isChanged, change } = useEntries(entriesOf(initial), BLANK_ITEM);
  const { errors, show } = useFieldErrors(byField(entries));
  const errorSpots = useErrorSpots();
  const guard = useUnsavedChanges(isChanged, submitting);
  const nameInput = useRef<TextInput>(null);
  const pointsInput = useRef<TextInput>(null);

  async function submit() {
    if (submitting) return;
    Keyboard.dismiss();
    const { item, errors: found, first } = checkItem(entries, gradingConfig);
    if (!show(found) || !item) {
      if (first === 'name') nameInput.current?.focus();
      else if (first === 'maxScore') pointsInput.current?.focus();
      else revealFirst(found, errorSpots);
      return;
    }
    const itemId = await onSubmit(item);
    if (itemId === null) return;
    guard.allowExit();
    onSaved(itemId);
  }

  return (
    <FieldAppearanceProvider value="raised">
      <Screen
        navClearance={false}
        header={
          <ScreenHeader
            title={text(editing ? 'Edit Assessment' : 'Add Assessment')}
            largeTitle={false}
            onBack={onBack}
            backLabel={editing ? 'Back To Scores' : 'Back To Grades'}
          />
        }
        footer={
          <Button
            label={submitLabel}
            variant="ink"
            loading={submitting}
            disabled={editing && !isChanged}
            onPress={submit}
          />
        }
      >
        <View style={styles.fields}>
          {editing ? (
            <StepIntro
              title="Assessment details"
              description="Update its details. Existing student scores stay linked."
              art="gradebook"
            />
          ) : (
            <StepIntro
              title="Set up an assessment"
              description="Name the assessment and set its points. Enter student scores after adding it."
              art="gradebook"
            />
          )}
          <Field
            ref={nameInput}
            label="Assessment Name"
            placeholder={text('e.g. Quiz 2')}
            autoCapitalize="sentences"
            maxLength={100}
            value={entries.name}
            onChangeText={(name) => change({ name })}
            error={errors.name}
            next={pointsInput}
            readOnly={submitting}
          />
          <Field
            ref={pointsInput}
            label="Total Points"
            placeholder={text('e.g. 25')}
            hint="The highest score a student can earn."
            keyboardType="decimal-pad"
            value={entries.points}
            onChangeText={(points) => change({ points })}
            error={errors.maxScore}
            readOnly={submitting}
          />
          <AssessmentDateField
            value={entries.date}
            onChange={(date) => change({ date })}
            error={errors.itemDate}
            disabled={submitting}
          />
          <GradingFields
            entries={entries}
            gradingConfig={gradingConfig}
            errors={errors}
            errorSpots={errorSpots}
            disabled={submitting}
            onChange={change}
          />
        </View>
        {guard.confirmation}
      </Screen>
    </FieldAppearanceProvider>
  );
}

const styles = StyleSheet.create({ fields: { gap: space[6], paddingTop: space[3] } });
