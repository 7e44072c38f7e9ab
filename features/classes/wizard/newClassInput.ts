import type { ClassSchedule } from '@/domain/schedule/classSchedule';
import type { NewClassInput } from '../creation/newClass';
import { type ClassSetup, newSubjectWeights } from './classSetup';
import type { NewClassDraft } from './newClassDraft';

/** The class of a draft whose steps are complete. */
export function newClassInput(
  classId: string,
  schoolYearId: string,
  draft: NewClassDraft,
  schedule: ClassSchedule,
  setup: ClassSetup,
): NewClassInput {
  const isTerms = draft.gradingSystem === 'terms';
  return {
    classId,
    schoolYearId,
    accessMode: 'teacher_managed',
    meetingDays: draft.meetingDays,
    startTime: schedule.startTime,
    endTime: schedule.endTime,
    room: schedule.room,
    gradingSystem: draft.gradingSystem,
    gradingProfile: isTerms ? draft.gradingProfile : null,
    gradeScale: isTerms ? draft.gradeScale : null,
    structure: setup.isNamed
      ? {
          kind: 'named',
          subjectName: draft.subjectName,
          subjectCode: draft.subjectCode.trim() ? draft.subjectCode : undefined,
          weightPreset: newSubjectWeights(draft, setup),
          subjectGroup: setup.subjectGroup,
          gradeLevelName: `Grade ${draft.gradeLevel}`,
          gradeLevelOrder: Number(draft.gradeLevel),
          sectionName: draft.sectionName,
        }
      : { kind: 'chosen', sectionId: draft.sectionId ?? '', subjectId: draft.subjectId ?? '' },
  };
}
