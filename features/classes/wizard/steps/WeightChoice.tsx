import { PRESET_SUBJECT_GROUP, subjectGroupInfo } from '@/domain/grading/subjectGroups';
import {
  WEIGHT_PRESET_LABEL,
  WEIGHT_PRESET_ORDER,
  WEIGHT_PRESETS,
  type WeightPreset,
} from '@/domain/grading/weightPresets';
import { NamedGroup } from '@/presentation/NamedGroup';
import { usePresentation } from '@/presentation/usePresentation';
import { ErrorSpot } from '@/screenkit/forms/ErrorSpot';
import { FieldGroup } from '@/screenkit/forms/FieldGroup';
import type { ClassWizard } from '../useClassWizard';
import { WeightCard } from '../WeightCard';
import { stepStyles } from './stepStyles';

type WeightChoiceProps = {
  wizard: ClassWizard;
  /** An English text to translate, as the hint. */
  label: string;
  hint?: string;
  suggested?: WeightPreset | null;
};

/** The weights of a subject that is created with the class. */
export function WeightChoice({ wizard, label, hint, suggested = null }: WeightChoiceProps) {
  const { text } = usePresentation();
  const { draft, errors, errorSpots, busy, change } = wizard;
  return (
    <ErrorSpot spots={errorSpots} field="weightPreset">
      <FieldGroup label={label} hint={hint} error={errors.weightPreset}>
        <NamedGroup label={text(label)} style={stepStyles.cards}>
          {WEIGHT_PRESET_ORDER.map((preset) => (
            <WeightCard
              key={preset}
              title={WEIGHT_PRESET_LABEL[preset]}
              subtitle={subjectGroupInfo(PRESET_SUBJECT_GROUP[preset])?.label ?? ''}
              split={WEIGHT_PRESETS[preset]}
              selected={preset === draft.weightPreset}
              suggested={preset === suggested}
              disabled={busy}
              onPress={() => change({ weightPreset: preset }, 'weightPreset')}
            />
          ))}
        </NamedGroup>
      </FieldGroup>
    </ErrorSpot>
  );
}
