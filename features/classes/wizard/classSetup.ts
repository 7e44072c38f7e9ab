import { PRESET_SUBJECT_GROUP, type SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import type { SchoolStructure } from '@/records/school/schoolStructure';
import { mayCreateStructure, type StructureAuthority } from '@/records/school/structureAuthority';
import { named } from '../creation/classStructure';
import type { ActiveSchoolYearOption } from '../creation/useActiveSchoolYears';
import { COMMON_SUBJECTS, type NewClassDraft } from './newClassDraft';

/** What the entries of a draft come to, with the records of the chosen school. */
export type ClassSetup = {
  school: ActiveSchoolYearOption | null;
  authority: StructureAuthority;
  /** The teacher types the names of subject and section; elsewhere they are the school's. */
  isNamed: boolean;
  /** The subject as the school has it already: chosen, or found by its typed name. */
  subject: SchoolStructure['subjects'][number] | null;
  /** Whether the subject has weights of its own, in place of a term profile's. */
  isLegacy: boolean;
  /** The grade levels that have sections this year. */
  gradeLevels: SchoolStructure['gradeLevels'];
  /** The sections of the chosen grade level. */
  sections: SchoolStructure['sections'];
  commonSubject: string | null;
  suggestedPreset: WeightPreset | null;
  subjectGroup: SubjectGroupId;
  subjectLabel: string;
  code: string;
  gradeText: string | null;
  sectionText: string | null;
};

export function classSetup(
  draft: NewClassDraft,
  schools: readonly ActiveSchoolYearOption[],
  structure: SchoolStructure,
): ClassSetup {
  const school = schools.find(({ id }) => id === draft.schoolYearId) ?? null;
  const authority = school?.authority ?? 'unknown';
  const isNamed = mayCreateStructure(authority);
  const withSections = new Set(structure.sections.map(({ gradeLevelId }) => gradeLevelId));
  const base = {
    school,
    authority,
    isNamed,
    isLegacy: draft.gradingSystem === 'terms' && draft.gradingProfile === 'legacy_subject',
    gradeLevels: structure.gradeLevels.filter(({ id }) => withSections.has(id)),
    sections: structure.sections.filter(({ gradeLevelId }) => gradeLevelId === draft.gradeLevelId),
  };
  return isNamed
    ? { ...base, ...typedEntries(draft, structure, base.isLegacy) }
    : { ...base, ...chosenEntries(draft, structure) };
}

const NEW_CLASS = 'Your new class';

/**
 * The weights of a subject that is created with the class. Most terms don't ask for them, but a later
 * class in quarters takes them over: what was tapped before, maybe for another subject, isn't seen then.
 */
export function newSubjectWeights(
  { gradingSystem, weightPreset }: NewClassDraft,
  { suggestedPreset, isLegacy }: Pick<ClassSetup, 'suggestedPreset' | 'isLegacy'>,
): WeightPreset {
  const isAsked = gradingSystem === 'quarters' || isLegacy;
  return (isAsked ? weightPreset : suggestedPreset) ?? weightPreset ?? suggestedPreset ?? 'core';
}

function typedEntries(draft: NewClassDraft, { subjects }: SchoolStructure, isLegacy: boolean) {
  const common = named(COMMON_SUBJECTS, draft.subjectName);
  const isJunior = draft.gradeLevel !== null && Number(draft.gradeLevel) <= 10;
  const suggestedPreset = (isJunior && common?.preset) || null;
  // A subject that exists is used as it is: its code and its look are no longer the draft's.
  const subject = named(subjects, draft.subjectName) ?? null;
  return {
    subject,
    commonSubject: common?.name ?? null,
    suggestedPreset,
    subjectGroup:
      subject?.subjectGroup ??
      draft.subjectGroup ??
      PRESET_SUBJECT_GROUP[newSubjectWeights(draft, { suggestedPreset, isLegacy })],
    subjectLabel: draft.subjectName.trim() || NEW_CLASS,
    code: subject ? (subject.code ?? '') : draft.subjectCode.trim(),
    gradeText: draft.gradeLevel && `Grade ${draft.gradeLevel}`,
    sectionText: draft.sectionName.trim() || null,
  };
}

function chosenEntries(draft: NewClassDraft, structure: SchoolStructure) {
  const subject = structure.subjects.find(({ id }) => id === draft.subjectId) ?? null;
  const gradeLevel = structure.gradeLevels.find(({ id }) => id === draft.gradeLevelId);
  const section = structure.sections.find(({ id }) => id === draft.sectionId);
  return {
    subject,
    commonSubject: null,
    suggestedPreset: null,
    subjectGroup: subject?.subjectGroup ?? PRESET_SUBJECT_GROUP.core,
    subjectLabel: subject?.name || NEW_CLASS,
    code: subject?.code ?? '',
    gradeText: gradeLevel?.name ?? null,
    sectionText: section?.name ?? null,
  };
}
