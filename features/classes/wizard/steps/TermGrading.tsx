import { StyleSheet, Text, View } from 'react-native';
import { gradingWeights } from '@/domain/grading/classWeights';
import { GRADE_SCALES, type GradeScale, type TermProfile } from '@/domain/grading/gradingConfig';
import { WEIGHT_PRESETS } from '@/domain/grading/weightPresets';
import { Dropdown } from '@/presentation/dropdown/Dropdown';
import { translatedOptions } from '@/presentation/dropdown/translatedOptions';
import { homeType } from '@/presentation/textStyles';
import { space } from '@/presentation/tokens/sizes';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import { SCALE_LABEL } from '../../parts/gradingLabels';
import { SplitBar } from '../../parts/SplitBar';
import { TERM_PROFILE_OPTIONS } from '../newClassDraft';
import type { ClassWizard } from '../useClassWizard';
import { needsWeights } from '../validateStep';
import { SubjectWeights } from './SubjectWeights';
import { WeightChoice } from './WeightChoice';

const LEGACY_HINT =
  'Retains the subject’s weights and uses three terms with the selected conversion. Confirm the subject’s configured split before recording grades.';

/** The profile, scale and weights of a class with three terms. */
export function TermGrading({ wizard }: { wizard: ClassWizard }) {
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
          options={translatedOptions(TERM_PROFILE_OPTIONS, text)}
          onChange={(profile) => chooseProfile(profile as TermProfile)}
          error={errors.gradingProfile}
          disabled={busy}
        />
      </ErrorSpot>
      <Dropdown
        label="Grade Conversion"
        value={gradeScale}
        options={translatedOptions(setup.isLegacy ? SCALES.slice(0, 1) : SCALES, text)}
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

const SCALES = GRADE_SCALES.map((value) => ({ value, label: SCALE_LABEL[value] }));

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

/** The examinations of the profiles that differ from the usual three. */
const EXAMINATIONS: Partial<Record<TermProfile, string>> = {
  ks4_field_creative: 'Examinations use the term examination only.',
  ks4_research_design: NO_EXAMINATION,
  ks4_work_immersion: NO_EXAMINATION,
};

const styles = StyleSheet.create({
  weights: { gap: space[3] },
});
