import { GRADE_COMPONENT_SHORT, GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import { subjectGroupInfo } from '@/domain/grading/subjectGroups';
import { WEIGHT_PRESET_LABEL, WEIGHT_PRESETS } from '@/domain/grading/weightPresets';
import { PROFILE_LABEL, SCALE_LABEL } from '../parts/gradingLabels';
import type { WeightSplit } from '../parts/SplitBar';
import type { ClassSetup } from './classSetup';
import type { NewClassDraft } from './newClassDraft';

type Translate = (text: string) => string;

/** How the review words a draft's grading: its value, and its details. */
export function gradingSummary(
  draft: NewClassDraft,
  setup: ClassSetup,
  subjectWeights: WeightSplit,
  text: Translate,
): { value: string; detail: string } {
  const isTerms = draft.gradingSystem === 'terms';
  const details = [
    isTerms
      ? `${text('Three terms')} · ${text(SCALE_LABEL[draft.gradeScale])}`
      : quarterSplit(draft, setup, subjectWeights, text),
    text(subjectGroupInfo(setup.subjectGroup)?.label ?? ''),
  ];
  return {
    value: text(isTerms ? termProfile(draft) : quarterWeights(draft, setup)),
    detail: details.filter(Boolean).join(' · '),
  };
}

const NOT_CHOSEN = 'Not chosen';

const termProfile = ({ gradingProfile }: NewClassDraft) =>
  gradingProfile ? PROFILE_LABEL[gradingProfile] : NOT_CHOSEN;

function quarterWeights({ weightPreset }: NewClassDraft, { isNamed, subject }: ClassSetup): string {
  if (!isNamed) return 'Set by your school';
  if (subject) return 'The subject’s own weights';
  return weightPreset ? WEIGHT_PRESET_LABEL[weightPreset] : NOT_CHOSEN;
}

function quarterSplit(
  { weightPreset }: NewClassDraft,
  { isNamed, subject }: ClassSetup,
  subjectWeights: WeightSplit,
  text: Translate,
): string {
  const isNew = isNamed && !subject;
  const split = isNew ? weightPreset && WEIGHT_PRESETS[weightPreset] : subjectWeights;
  if (!split || GRADE_COMPONENTS.some((component) => split[component] == null)) return '';
  return GRADE_COMPONENTS.map(
    (component) => `${text(GRADE_COMPONENT_SHORT[component])} ${split[component]}`,
  ).join(' · ');
}
