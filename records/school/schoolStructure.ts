import type { SubjectGroupId } from '@/domain/grading/subjectGroups';
import type { WeightPreset } from '@/domain/grading/weightPresets';
import { compareTexts } from '../compareTexts';
import { database } from '../database';
import { useLiveQuery } from '../queries/useLiveQuery';
import { subjectGrading } from './subjectGrading';

export type SchoolStructure = {
  /** The grade levels, from the lowest up. */
  gradeLevels: { id: string; name: string; levelOrder: number }[];
  sections: { id: string; name: string; gradeLevelId: string }[];
  subjects: {
    id: string;
    name: string;
    code: string | null;
    weightPreset: WeightPreset;
    subjectGroup: SubjectGroupId;
  }[];
};

export const EMPTY_STRUCTURE: SchoolStructure = { gradeLevels: [], sections: [], subjects: [] };

export const STRUCTURE_TABLES = ['grade_levels', 'sections', 'subjects'] as const;

export async function readSchoolStructure(
  schoolId: string,
  schoolYearId: string,
): Promise<SchoolStructure> {
  const [gradeLevels, sections, subjects] = await Promise.all([
    database
      .collection('grade_levels')
      .where({ schoolId, deletedAt: null })
      .sortedBy('levelOrder')
      .fetch(),
    database.collection('sections').where({ schoolId, schoolYearId, deletedAt: null }).fetch(),
    database.collection('subjects').where({ schoolId, deletedAt: null }).fetch(),
  ]);
  return {
    gradeLevels: gradeLevels.map(({ id, name, levelOrder }) => ({ id, name, levelOrder })),
    sections: sections
      .map(({ id, name, gradeLevelId }) => ({ id, name, gradeLevelId }))
      .sort(byName),
    subjects: subjects
      .map((subject) => {
        const { id, name, code } = subject;
        return { id, name, code, ...subjectGrading(subject) };
      })
      .sort(byName),
  };
}

const byName = (a: { name: string }, b: { name: string }) => compareTexts(a.name, b.name);

export function useSchoolStructure(schoolId: string | null, schoolYearId: string | null) {
  const key = schoolId && schoolYearId && `${schoolId}:${schoolYearId}`;
  const { data, loading } = useLiveQuery({
    name: 'school-structure',
    tables: STRUCTURE_TABLES,
    key: key || null,
    read: () => readSchoolStructure(schoolId ?? '', schoolYearId ?? ''),
    initial: EMPTY_STRUCTURE,
  });
  return { structure: data, loading: key ? loading : false };
}
