import { useComponentWeights } from '@/records/gradebook/componentWeights';
import { useSchoolStructure } from '@/records/school/schoolStructure';
import { useActiveSchoolYears } from '../creation/useActiveSchoolYears';
import { classSetup } from './classSetup';
import type { NewClassDraft } from './newClassDraft';

/** The draft with the records of its school, followed live: a sync may bring them meanwhile. */
export function useClassSetup(draft: NewClassDraft) {
  const { schools, loading: schoolsLoading } = useActiveSchoolYears();
  const school = schools.find(({ id }) => id === draft.schoolYearId);
  const { structure, loading: structureLoading } = useSchoolStructure(
    school?.schoolId ?? null,
    school?.id ?? null,
  );
  const setup = classSetup(draft, schools, structure);
  const { weights: subjectWeights, loading: weightsLoading } = useComponentWeights(
    setup.subject?.id ?? null,
    !setup.isLegacy,
  );
  return {
    schools,
    schoolsLoading,
    structure,
    structureLoading,
    setup,
    subjectWeights,
    weightsLoading,
  };
}
