import type { GradingSystem } from '@/domain/grading/gradingConfig';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { NamedGroup } from '@/presentation/NamedGroup';
import { usePresentation } from '@/presentation/usePresentation';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { StepIntro } from '@/screenkit/forms/StepIntro';
import { Note } from '@/screenkit/notices/Note';
import type { ClassWizard } from '../useClassWizard';
import { needsWeights } from '../validateStep';
import { ClassLook } from './ClassLook';
import { SubjectWeights } from './SubjectWeights';
import { stepStyles } from './stepStyles';
import { TermGrading } from './TermGrading';
import { WeightChoice } from './WeightChoice';

const SYSTEMS: readonly { value: GradingSystem; label: string }[] = [
  { value: 'quarters', label: 'Four quarters' },
  { value: 'terms', label: 'Three terms' },
];

/** How the class's grades are computed, and how its card looks. */
export function GradingStep({ wizard }: { wizard: ClassWizard }) {
  const { text, format } = usePresentation();
  const { draft, setup, busy, change } = wizard;
  const subjectName = setup.subject?.name ?? text('this subject');
  return (
    <>
      <StepIntro
        title="How is it graded?"
        description={
          setup.isNamed
            ? 'Choose a grading system and the weights for this class.'
            : format(
                'Choose a grading system for {0}. Quarter weights follow your school’s setup.',
                [subjectName],
              )
        }
        art="gradebook"
      />
      <FieldGroup
        label="Grading System"
        hint="Saved with this class. It cannot change after assessments are added."
      >
        <NamedGroup label={text('Grading System')} style={stepStyles.chips}>
          {SYSTEMS.map(({ value, label }) => (
            <ChoiceChip
              key={value}
              label={label}
              selected={value === draft.gradingSystem}
              disabled={busy}
              onPress={() => change({ gradingSystem: value }, 'gradingProfile', 'weightPreset')}
            />
          ))}
        </NamedGroup>
      </FieldGroup>
      {draft.gradingSystem === 'terms' ? (
        <TermGrading wizard={wizard} />
      ) : (
        <QuarterWeights wizard={wizard} />
      )}
      <ClassLook wizard={wizard} />
    </>
  );
}

function QuarterWeights({ wizard }: { wizard: ClassWizard }) {
  const { draft, setup } = wizard;
  if (needsWeights(draft, setup)) {
    const isSenior = Number(draft.gradeLevel) > 10;
    return (
      <WeightChoice
        wizard={wizard}
        label="Grade Weights"
        hint={
          isSenior
            ? 'Use the split configured for this subject. Choose Three terms for the term-based profiles.'
            : undefined
        }
        suggested={setup.suggestedPreset}
      />
    );
  }
  if (!setup.subject) {
    return (
      <Note title="Choose a Subject First">
        Go back to Subject and choose one to see its grade weights.
      </Note>
    );
  }
  return (
    <SubjectWeights
      wizard={wizard}
      label="Grade Weights"
      hint={
        setup.isNamed
          ? 'This subject already has these weights. The class uses them.'
          : 'Set by your school for this subject.'
      }
    />
  );
}
