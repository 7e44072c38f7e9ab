import { normalizeGradingConfig } from '@/domain/grading/gradingConfig';
import { requiredNamePartSchema } from '@/domain/people/learner';
import { classScheduleSchema } from '@/domain/schedule/classSchedule';
import { randomUuid } from '@/platform/uuid';
import { currentTeacherId, hasActiveMembership } from '@/records/access/accessRules';
import { database } from '@/records/database';
import { mayCreateStructure, readStructureAuthority } from '@/records/school/structureAuthority';
import { scheduleColumns } from '../schedule/updateClassSchedule';
import { findChosen, findNamed } from './classStructure';
import type { CreateClassResult, NewClassInput } from './newClass';

/** The id that a class keeps from its first draft on. */
export const newClassDraftId = randomUuid;

/** Creates a class of the signed-in teacher with the grade level, section and subject it needs. */
export async function createClass(
  teacherId: string,
  input: NewClassInput,
): Promise<CreateClassResult> {
  const { accessMode, schoolYearId, structure } = input;
  if (teacherId !== currentTeacherId()) {
    throw new Error('The class must belong to the signed-in teacher.');
  }
  if (accessMode !== 'teacher_managed') {
    throw new Error('Ask your administrator to assign a school-managed class.');
  }
  const schedule = classScheduleSchema.parse(input);
  if (structure.kind === 'named') {
    requiredNamePartSchema.parse(structure.subjectName);
    requiredNamePartSchema.parse(structure.sectionName);
  }

  return database.write(async (block) => {
    const grading = normalizeGradingConfig(input);
    const year = await block.collection('school_years').find(schoolYearId);
    if (!year?.isActive || year.deletedAt) return { status: 'no-school-year' };
    const { schoolId } = year;
    if (!(await hasActiveMembership(schoolId, block))) {
      throw new Error('This school is not available to your account.');
    }
    const authority = await readStructureAuthority(schoolId, block);
    if (structure.kind === 'named' && !mayCreateStructure(authority)) {
      return { status: 'structure-required', authority };
    }
    const place =
      structure.kind === 'chosen'
        ? await findChosen(block, year, structure)
        : await findNamed(block, year, structure, grading);
    if (!place) return { status: 'structure-missing' };

    const { sectionId, subjectId } = place;
    const twins = block
      .collection('classes')
      .where({ schoolYearId, sectionId, subjectId, teacherId, deletedAt: null });
    if ((await twins.count()) > 0) return { status: 'duplicate' };

    const now = new Date();
    await place.addMissing(now);
    const { id: classId } = await block.collection('classes').create({
      id: input.classId ?? randomUuid(),
      createdAt: now,
      updatedAt: now,
      schoolId,
      schoolYearId,
      sectionId,
      subjectId,
      teacherId,
      accessMode,
      gradingSystemRaw: grading.gradingSystem,
      gradingProfileRaw: grading.gradingProfile,
      gradeScaleRaw: grading.gradeScale,
      ...scheduleColumns(schedule),
    });
    return { status: 'created', classId };
  });
}
