import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import type { GradingConfig } from '@/domain/grading/gradingConfig';
import { WEIGHT_PRESETS, weightPresetSchema } from '@/domain/grading/weightPresets';
import { randomUuid } from '@/platform/uuid';
import type { LocalBlock } from '@/records/database';
import type { SchoolYear } from '@/records/models';
import type { ChosenStructure, NamedStructure } from './newClass';

type ClassPlace = {
  sectionId: string;
  subjectId: string;
  /** Creates the rows that the school lacks for this place. */
  addMissing: (now: Date) => Promise<void>;
};

/** The chosen section and subject, or null when the school no longer offers them this year. */
export async function findChosen(
  block: LocalBlock,
  year: SchoolYear,
  { sectionId, subjectId }: ChosenStructure,
): Promise<ClassPlace | null> {
  const ofSchool = { schoolId: year.schoolId, deletedAt: null };
  const [sections, subjects] = await Promise.all([
    block
      .collection('sections')
      .where({ ...ofSchool, id: sectionId, schoolYearId: year.id })
      .count(),
    block
      .collection('subjects')
      .where({ ...ofSchool, id: subjectId })
      .count(),
  ]);
  return sections && subjects ? { sectionId, subjectId, addMissing: async () => {} } : null;
}

/**
 * The place of the typed names: the school's own rows of these names, whatever their capitals, and
 * new ones for the rest. Deleted rows don't count. The server never brings one back, so a class in
 * it would lose its name and its grade weights with the next sync.
 */
export async function findNamed(
  block: LocalBlock,
  year: SchoolYear,
  structure: NamedStructure,
  { gradingProfile }: GradingConfig,
): Promise<ClassPlace> {
  const { schoolId } = year;
  const inSchool = { schoolId, deletedAt: null };
  const inYear = { ...inSchool, schoolYearId: year.id };
  const [gradeLevels, sections, subjects] = await Promise.all([
    block.collection('grade_levels').where(inSchool).fetch(),
    block.collection('sections').where(inYear).fetch(),
    block.collection('subjects').where(inSchool).fetch(),
  ]);
  const gradeLevel = named(gradeLevels, structure.gradeLevelName);
  const gradeLevelId = gradeLevel?.id ?? randomUuid();
  // Sampaguita of Grade 7 is another section than that of a Grade 8 that is yet to be added.
  const ofGradeLevel = sections.filter((section) => section.gradeLevelId === gradeLevelId);
  const section = named(ofGradeLevel, structure.sectionName);
  const sectionId = section?.id ?? randomUuid();
  const subject = named(subjects, structure.subjectName);
  const subjectId = subject?.id ?? randomUuid();

  async function addMissing(now: Date) {
    const made = { schoolId, createdAt: now, updatedAt: now };
    if (!gradeLevel) {
      await block.collection('grade_levels').create({
        ...made,
        id: gradeLevelId,
        name: structure.gradeLevelName,
        levelOrder: structure.gradeLevelOrder,
      });
    }
    if (!section) {
      await block.collection('sections').create({
        ...made,
        id: sectionId,
        schoolYearId: year.id,
        gradeLevelId,
        name: structure.sectionName,
      });
    }
    if (subject) return;
    await block.collection('subjects').create({
      ...made,
      id: subjectId,
      name: structure.subjectName,
      code: structure.subjectCode?.trim() || null,
      weightPreset: structure.weightPreset,
      subjectGroup: structure.subjectGroup,
    });
    if (gradingProfile === 'legacy_subject') {
      const weights = WEIGHT_PRESETS[requirePreset(structure.weightPreset)];
      await block.collection('grade_components').createAll(
        GRADE_COMPONENTS.map((component) => ({
          ...made,
          subjectId,
          component,
          weight: weights[component],
        })),
      );
    }
  }
  return { sectionId, subjectId, addMissing };
}

/** The row that a teacher means by a typed name. */
export function named<Row extends { name: string }>(rows: readonly Row[], typed: string) {
  const wanted = typed.trim().toLowerCase();
  return rows.find(({ name }) => name.trim().toLowerCase() === wanted);
}

function requirePreset(preset: unknown) {
  const { data } = weightPresetSchema.safeParse(preset);
  if (!data) throw new Error('Choose valid subject grade weights.');
  return data;
}
