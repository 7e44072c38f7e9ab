import { areUsableWeights, gradingWeights } from '@/domain/grading/classWeights';
import { GRADE_COMPONENTS, type GradeComponent } from '@/domain/grading/gradeComponents';
import { WEIGHT_PRESETS, type WeightPreset } from '@/domain/grading/weightPresets';
import { database, type LocalRecords } from '../database';
import type { Class } from '../models';
import { useLiveQuery } from '../queries/useLiveQuery';
import { mayCreateStructure, readStructureAuthority } from '../school/structureAuthority';

export const MISSING_WEIGHTS_TITLE = 'Grade weights not set';
export const MISSING_WEIGHTS_NOTE =
  "Ask your school administrator to set this subject's weights in the ELOM portal. You can still record items and scores — only the computed grade needs them.";

export type StoredWeights = Record<GradeComponent, number | null>;

/** What a class's grade is weighed by, and the components that keep it from being computed. */
export type ResolvedWeights = { weights: StoredWeights; missing: GradeComponent[] };

export const NO_WEIGHTS: ResolvedWeights = {
  weights: { written_work: null, performance_task: null, quarterly_assessment: null },
  missing: [],
};

/**
 * The weights stored for a subject. In the teacher's own workspace missing ones are first created
 * from the subject's preset; in a school they are the administrator's to set.
 */
export async function readComponentWeights(
  subjectId: string,
  seed = true,
): Promise<ResolvedWeights> {
  const stored = await readStoredWeights(subjectId);
  const isComplete = GRADE_COMPONENTS.every((component) => stored[component] !== null);
  if (!seed || isComplete) return resolve(stored);
  const subject = await database.collection('subjects').find(subjectId);
  // A new phone isn't sent a deleted subject: its classes go without grades, but open.
  if (!subject) return resolve(stored);
  if (!mayCreateStructure(await readStructureAuthority(subject.schoolId))) return resolve(stored);
  const { schoolId, weightPreset } = subject;
  await database.write(async (block) => {
    // Read again: another screen may have created them meanwhile.
    const present = await readStoredWeights(subjectId, block);
    const preset = WEIGHT_PRESETS[weightPreset as WeightPreset] ?? WEIGHT_PRESETS.core;
    await block.collection('grade_components').createAll(
      GRADE_COMPONENTS.filter((component) => present[component] === null).map((component) => ({
        schoolId,
        subjectId,
        component,
        weight: preset[component],
      })),
    );
  });
  return resolve(await readStoredWeights(subjectId));
}

async function readStoredWeights(
  subjectId: string,
  source: LocalRecords = database,
): Promise<StoredWeights> {
  const rows = await source
    .collection('grade_components')
    .where({ subjectId, deletedAt: null })
    .fetch();
  const weights = { ...NO_WEIGHTS.weights };
  for (const component of GRADE_COMPONENTS) {
    weights[component] = rows.findLast((row) => row.component === component)?.weight ?? null;
  }
  return weights;
}

function resolve(weights: StoredWeights): ResolvedWeights {
  const unusable = GRADE_COMPONENTS.filter((component) => {
    const weight = weights[component];
    return weight === null || !Number.isFinite(weight) || weight <= 0 || weight > 100;
  });
  if (unusable.length > 0) return { weights, missing: unusable };
  return { weights, missing: areUsableWeights(usedWeights(weights)) ? [] : [...GRADE_COMPONENTS] };
}

/** The weights as a grade uses them: a component without one counts nothing. */
export function usedWeights(weights: StoredWeights): Record<GradeComponent, number> {
  return {
    written_work: weights.written_work ?? 0,
    performance_task: weights.performance_task ?? 0,
    quarterly_assessment: weights.quarterly_assessment ?? 0,
  };
}

export async function readClassComponentWeights(schoolClass: Class): Promise<ResolvedWeights> {
  const config = schoolClass.gradingConfig;
  if (config.gradingSystem === 'quarters') return readComponentWeights(schoolClass.subjectId);
  if (config.gradingProfile === 'legacy_subject') {
    return readComponentWeights(schoolClass.subjectId, false);
  }
  return { weights: gradingWeights(config, WEIGHT_PRESETS.core), missing: [] };
}

export function useComponentWeights(subjectId: string | null, seed = true) {
  const { data, loading } = useLiveQuery({
    name: 'component-weights',
    tables: ['grade_components', 'subjects'],
    key: subjectId ? `${subjectId}:${seed}` : null,
    read: () => readComponentWeights(subjectId ?? '', seed),
    initial: NO_WEIGHTS,
  });
  return { weights: data, loading: subjectId ? loading : false };
}
