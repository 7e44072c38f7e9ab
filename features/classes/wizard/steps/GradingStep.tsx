import { StyleSheet, Text, View } from 'react-native';
import { gradingWeights } from '@/domain/grading/classWeights';
import type { GradeScale, GradingSystem, TermProfile } from '@/domain/grading/gradingConfig';
import { WEIGHT_PRESETS } from '@/domain/grading/weightPresets';
import { ChoiceChip } from '@/presentation/choices/ChoiceChip';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { Note } from '@/screenkit/notices/Note';
import { ErrorSpot } from '../../parts/ErrorSpot';
import { SplitBar } from '../../parts/SplitBar';
import { StepIntro } from '../../parts/StepIntro';
import { TERM_PROFILE_OPTIONS } from '../newClassDraft';
import { needsWeights } from '../stepErrors';
import type { ClassWizard } from '../useClassWizard';
import { ClassLook } from './ClassLook';
import { SubjectWeights } from './SubjectWeights';
import { stepStyles } from './stepStyles';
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
        <View role="radiogroup" aria-label={text('Grading System')} style={stepStyles.chips}>
          {SYSTEMS.map(({ value, label }) => (
            <ChoiceChip
              key={value}
              label={label}
              selected={value === draft.gradingSystem}
              disabled={busy}
              onPress={() => change({ gradingSystem: value }, 'gradingProfile', 'weightPreset')}
            />
          ))}
        </View>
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

const LEGACY_HINT =
  'Retains the subject’s weights and uses three terms with the selected conversion. Confirm the subject’s configured split before recording grades.';

function TermGrading({ wizard }: { wizard: ClassWizard }) {
  const { text } = usePresentation();
  const { draft, setup, errors, errorSpots, busy, change } = wizard;
  const { gradingProfile, gradeScale } = draft;

  function chooseProfile(profile: TermProfile) {
    const scale = profile === 'legacy_subject' ? 'adjusted' : gradeScale;
    change({ gradingProfile: profile, gradeScale: scale }, 'gradingProfile');
  }

  return (
    <>
      <ErrorSpot spots={errorSpots} field="gradingProfile">
        <Dropdown
          label="Grading Profile"
          placeholder={text('Choose the subject’s profile')}
          value={gradingProfile ?? undefined}
          options={TERM_PROFILE_OPTIONS}
          onChange={(profile) => chooseProfile(profile as TermProfile)}
          error={errors.gradingProfile}
          disabled={busy}
        />
      </ErrorSpot>
      <Dropdown
        label="Grade Conversion"
        value={gradeScale}
        options={setup.isLegacy ? SCALES.slice(0, 1) : SCALES}
        onChange={(scale) => change({ gradeScale: scale as GradeScale })}
        hint={SCALE_HINTS[gradeScale]}
        disabled={busy}
      />
      {setup.isLegacy &&
        (needsWeights(draft, setup) ? (
          <WeightChoice wizard={wizard} label="Existing Grade Weights" hint={LEGACY_HINT} />
        ) : (
          <SubjectWeights wizard={wizard} label="Existing Grade Weights" hint={LEGACY_HINT} />
        ))}
      {gradingProfile && !setup.isLegacy && (
        <ProfileWeights profile={gradingProfile} scale={gradeScale} />
      )}
    </>
  );
}

const SCALES: readonly { value: GradeScale; label: string }[] = [
  { value: 'adjusted', label: 'Adjusted scale' },
  { value: 'raw', label: 'Direct grade' },
];

const SCALE_HINTS: Record<GradeScale, string> = {
  adjusted: 'For the 2026–2027 transition. An initial grade of 70 becomes 75.',
  raw: 'Uses the weighted result, rounded to a whole number, with a minimum reported grade of 60.',
};

function ProfileWeights({ profile, scale }: { profile: TermProfile; scale: GradeScale }) {
  const { paint, text } = usePresentation();
  const config = { gradingSystem: 'terms', gradingProfile: profile, gradeScale: scale } as const;
  return (
    <FieldGroup label="Grade Weights">
      <View style={styles.weights}>
        <SplitBar split={gradingWeights(config, WEIGHT_PRESETS.core)} system="terms" />
        <Text style={paint(homeType.body)}>
          {text(EXAMINATIONS[profile] ?? THREE_EXAMINATIONS)}
        </Text>
      </View>
    </FieldGroup>
  );
}

const THREE_EXAMINATIONS = 'Examinations: Summative 1 · 30%, Summative 2 · 30%, Term Exam · 40%.';
const NO_EXAMINATION = 'This profile has no examination component.';

/** Where the examinations differ from the usual three. */
const EXAMINATIONS: Partial<Record<TermProfile, string>> = {
  ks4_field_creative: 'Examinations use the term examination only.',
  ks4_research_design: NO_EXAMINATION,
  ks4_work_immersion: NO_EXAMINATION,
};

const styles = StyleSheet.create({
  weights: { gap: space[3] },
});
