/*
 * Adds what a class is put together from: subjects with their grade weights, grade levels and
 * sections. addChoices does this for a whole school, taking the school, the time and the year's id
 * from a school year row, and uses addSubject and addGradeLevel for the single pieces. Parents are
 * written before the rows that carry their ids.
 */
import { GRADE_COMPONENTS } from '@/domain/grading/gradeComponents';
import type { Records } from '../backend';
import type { WireRow } from '../store/wireRows';
import { type SubjectPlan, weightsOf } from './classPlans';
import { addRecord } from './recordWriter';
import { ENGLISH, FILIPINO, MATHEMATICS, SCIENCE } from './subjects';

/** A subject with the weights of its grades. */
export function addSubject(
  records: Records,
  schoolId: string,
  madeAt: string,
  subject: SubjectPlan,
): WireRow<'subjects'> {
  const row = addRecord(records, 'subjects', madeAt, {
    school_id: schoolId,
    name: subject.name,
    code: subject.code,
    weight_preset: subject.preset,
    subject_group: subject.group,
  });
  // One row for each component, with the weight that weightsOf gives for this plan. They follow
  // the subject because they carry its new id.
  for (const component of GRADE_COMPONENTS) {
    addRecord(records, 'grade_components', madeAt, {
      school_id: schoolId,
      subject_id: row.id,
      component,
      weight: weightsOf(subject)[component],
    });
  }
  return row;
}

export const addGradeLevel = (
  records: Records,
  schoolId: string,
  madeAt: string,
  grade: number,
): WireRow<'grade_levels'> =>
  addRecord(records, 'grade_levels', madeAt, {
    school_id: schoolId,
    name: `Grade ${grade}`,
    level_order: grade,
  });

const SUBJECTS = [ENGLISH, FILIPINO, MATHEMATICS, SCIENCE];
const SECTIONS = { 7: ['Narra', 'Molave'], 8: ['Sampaguita', 'Ilang-ilang'], 9: ['Rizal'] };

/** What a teacher who joins a school picks from for a class: only the school itself can add to it. */
export function addChoices(records: Records, year: WireRow<'school_years'>): void {
  const { id, school_id, created_at: madeAt } = year;
  for (const subject of SUBJECTS) addSubject(records, school_id, madeAt, subject);
  // Object keys come back as strings, so Number turns '7' into the 7 that level_order needs. The
  // result is three levels and five sections.
  for (const [grade, names] of Object.entries(SECTIONS)) {
    const level = addGradeLevel(records, school_id, madeAt, Number(grade));
    for (const name of names) {
      addRecord(records, 'sections', madeAt, {
        school_id,
        school_year_id: id,
        grade_level_id: level.id,
        name,
      });
    }
  }
}
