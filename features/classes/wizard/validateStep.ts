import { checkSchedule } from '../schedule/checkSchedule';
import type { ClassSetup } from './classSetup';
import type { NewClassDraft } from './newClassDraft';

export type WizardField = keyof NewClassDraft;
export type WizardErrors = Partial<Record<WizardField, string>>;

type Checked = { draft: NewClassDraft; setup: ClassSetup; schoolsLoading: boolean };

/** What is missing or wrong in a step of the wizard. An empty record lets the teacher go on. */
export function validateStep(
  step: number,
  { draft, setup, schoolsLoading }: Checked,
): WizardErrors {
  const { isNamed, school } = setup;
  switch (step) {
    case 0:
      if (!school) {
        return { schoolYearId: schoolsLoading ? SCHOOLS_LOADING : NO_SCHOOL };
      }
      return isNamed
        ? required({ subjectName: [draft.subjectName, 'Enter the subject’s name.'] })
        : required({ subjectId: [draft.subjectId, 'Choose a subject.'] });
    case 1:
      return isNamed
        ? required({
            gradeLevel: [draft.gradeLevel, 'Choose a grade level.'],
            sectionName: [draft.sectionName, 'Enter the section’s name.'],
          })
        : required({
            gradeLevelId: [draft.gradeLevelId, 'Choose a grade level.'],
            sectionId: [draft.sectionId, 'Choose a section.'],
          });
    case 2: {
      const isTerms = draft.gradingSystem === 'terms';
      return {
        ...(needsWeights(draft, setup) &&
          required({
            weightPreset: [draft.weightPreset, 'Choose the grade weights for this subject.'],
          })),
        ...(isTerms &&
          required({
            gradingProfile: [draft.gradingProfile, 'Choose the grading profile for this class.'],
          })),
      };
    }
    case 3:
      return checkSchedule(draft).errors;
    default:
      return {};
  }
}

const SCHOOLS_LOADING = 'Schools are still loading. Try again in a moment.';
const NO_SCHOOL = 'No school is available on this device. Sync first, then add the class.';

function required(
  fields: {
    [Field in WizardField]?: [value: string | null, message: string];
  },
): WizardErrors {
  const missing = Object.entries(fields).filter(([, [value]]) => !value?.trim());
  return Object.fromEntries(missing.map(([field, [, message]]) => [field, message]));
}

/** Only a subject that is new gets weights here: one that exists keeps its own. */
export function needsWeights(
  { gradingSystem }: Pick<NewClassDraft, 'gradingSystem'>,
  { isNamed, subject, isLegacy }: Pick<ClassSetup, 'isNamed' | 'subject' | 'isLegacy'>,
): boolean {
  return isNamed && !subject && (gradingSystem === 'quarters' || isLegacy);
}
