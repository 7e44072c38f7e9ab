import type { ClassSchedule } from '@/domain/schedule/classSchedule';
import type { CreateClassResult, NewClassInput } from '../creation/newClass';
import type { ClassSetup } from './classSetup';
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
    meetingDays: draft.days,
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
          weightPreset: draft.weightPreset ?? 'core',
          subjectGroup: setup.subjectGroup,
          gradeLevelName: `Grade ${draft.gradeLevel}`,
          gradeLevelOrder: Number(draft.gradeLevel),
          sectionName: draft.sectionName,
        }
      : { kind: 'chosen', sectionId: draft.sectionId ?? '', subjectId: draft.subjectId ?? '' },
  };
}

/** Why a class was not created, as the teacher reads it. */
export function refusalMessage(result: Exclude<CreateClassResult, { status: 'created' }>): string {
  switch (result.status) {
    case 'duplicate':
      return 'You already teach this subject to this section this year. Open it from Classes instead.';
    case 'no-school-year':
      return 'This device has no active school year yet. It arrives with your first sync. Try again once the app has connected.';
    case 'structure-required':
      return result.authority === 'unknown'
        ? 'This school has not finished syncing to this device. Sync, then add the class.'
        : 'Subjects and sections for this school are set up by an administrator. Sync, then choose from the list.';
    case 'structure-missing':
      return 'That subject or section is no longer available. Sync, then choose from the current list.';
  }
}
